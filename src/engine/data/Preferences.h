#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/Files.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// Texts and whole numbers kept by key from one run of the game to the next, the saved game among them. A change can
// be read at once; keeping or flushing writes all changes to the disk.
//
// The file holds a check sum of all the rest, and a former file lies beside it that is at most five minutes older. When
// the game begins, a file that is missing or damaged gives way to the former one. Whoever changes the file by hand
// takes the sum out.
class Preferences {
public:
	// The player's own.
	static Preferences& instance();
	// Sign-in tokens and the like, in a file that only the player's account can read.
	static Preferences& secrets();

	explicit Preferences(std::filesystem::path file, Files::Access access = Files::Access::Everyone);

	bool has(std::string_view key) const { return m_values.contains(key); }
	// The default answers for an absent key, and for one that holds the other kind of value.
	std::string text(std::string_view key, std::string_view otherwise = "") const;
	int number(std::string_view key, int otherwise = 0) const;

	void set(std::string_view key, std::string_view text) { put(key, std::string(text)); }
	void set(std::string_view key, int number) { put(key, number); }
	void remove(std::string_view key);
	// The former file goes with them.
	void removeAll();

	// Waits for the disk. When it fails, the old file stays, and the next flush tries again.
	bool flush() { return write(true); }
	// Quick enough for any moment of play: a killed game loses nothing, only a power cut may.
	bool keep() { return write(false); }
	// From a write that failed, as on a full disk, until one works again. The event tells of both.
	bool isFailing() const { return m_isFailing; }
	Event<> OnFailingChanged;

	// For those who can't use what is kept now: a text of the former file, and the way back to all of that file.
	std::string formerText(std::string_view key) const;
	void goBackToFormer();
	// What was kept so far is not to be fallen back on: the next write replaces the former file, too.
	void renewFormer() { m_formerWritten.reset(); }
	// The file had no check sum: a person changed it, or it is some other document.
	bool isForeign() const { return m_isForeign; }

	// Leaves the present file for a person to look at, under a name that no later change touches.
	void putAside(std::string_view reason);
	// Where the last damaged file was put, or an empty path for a file that was missing. Only the first to ask learns
	// it.
	std::optional<std::filesystem::path> takeDamagedFile() { return std::exchange(m_damagedFile, {}); }

	// For what must outlive this file: a name beside it, made of the occasion and the time, that no other file has.
	std::filesystem::path unusedName(std::string_view occasion) const;
	std::vector<std::filesystem::path> filesOf(std::string_view occasion) const;
	// A text of such a file; empty where it has none, or can't be read.
	static std::string textOf(const std::filesystem::path& file, std::string_view key);

private:
	using Value = std::variant<int, std::string>;
	using Values = std::map<std::string, Value, std::less<>>;
	static std::optional<Values> read(const std::filesystem::path& file);
	static std::string sumOf(const Values& values);
	static std::string textIn(const Values& values, std::string_view key, std::string_view otherwise = "");
	void load();
	void loadFormer();
	Values formerValues() const;
	void putAside(const std::filesystem::path& file, std::string_view reason);
	std::string document() const;
	bool write(bool waits);
	bool isFormerDue() const;
	void setFailing(bool isFailing);
	void put(std::string_view key, Value value);

	std::filesystem::path m_file;
	std::filesystem::path m_formerFile; // none for secrets: those that were removed are not to stay around
	std::optional<DateTime> m_formerWritten = Clock::now(); // none while the former file is not to be used
	std::optional<std::filesystem::path> m_damagedFile;
	Files::Access m_access;
	Values m_values;
	bool m_changed = false;
	bool m_isSafe = false; // the file is whole, and a power cut would leave it so
	bool m_isForeign = false;
	bool m_isFailing = false;
};
