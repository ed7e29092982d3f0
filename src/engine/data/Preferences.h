#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/Files.h"

#include <filesystem>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <system_error>
#include <utility>
#include <variant>
#include <vector>

// Texts and whole numbers kept by key from one run of the game to the next, the saved game among them. A change can
// be read at once; keeping or flushing writes all changes to the disk.
//
// The file holds a check sum of all the rest, and a former file lies beside it that is at most five minutes older. When
// the game begins, a file that is missing or damaged gives way to the former one. Whoever changes the file by hand
// takes the sum out.
//
// Others may put a file in the place of either: the player with a copy, or a sync tool. What was neither read nor
// written here is never replaced, but put aside first.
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
	// Why the last write failed, such as a full disk, until one works again. The event tells of each change.
	std::error_code failure() const { return m_failure; }
	Event<> OnFailingChanged;
	// Another's file was found in the place of this one, and is kept under that name. It is one of those for the
	// occasion "replaced". What a listener sets is written at once, too.
	static constexpr const char* replaced = "replaced";
	Event<std::filesystem::path> OnPutAside;

	// A file that is there, but can't be read. Until it can, nothing should begin anew.
	struct Unread {
		std::filesystem::path file;
		std::error_code reason;
	};
	// Set when nothing was read because of it.
	const std::optional<Unread>& unread() const { return m_unread; }
	// The former file, which matters to those who can't use what is kept now.
	const std::optional<Unread>& unreadFormer() const { return m_unreadFormer; }
	void readAgain() { *this = Preferences(m_file, m_access); }

	// For those who can't use what is kept now: a text of the former file, and the way back to all of that file.
	std::string formerText(std::string_view key) const;
	void goBackToFormer();
	// What was kept so far is not to be fallen back on: the next write replaces the former file, too.
	void renewFormer() { m_formerWritten.reset(); }
	// The file had no check sum: a person changed it, or it is some other document.
	bool isForeign() const { return m_isForeign; }

	// Leaves the present file for a person to look at, under a name that no later change touches.
	void putAside(std::string_view reason) { putAside(m_file, reason); }
	// Where the last damaged file was put, or an empty path for a file that was missing. Only the first to ask learns
	// it.
	std::optional<std::filesystem::path> takeDamagedFile() { return std::exchange(m_damagedFile, {}); }

	// For what must outlive this file: a name beside it, made of the occasion and the time, that no other file has.
	std::filesystem::path unusedName(std::string_view occasion) const;
	std::vector<std::filesystem::path> filesOf(std::string_view occasion) const;
	// All that lie beside this file and have its name in theirs, such as a sync tool's copies.
	std::vector<std::filesystem::path> relatedFiles() const;
	// A text of such a file; empty where it has none, or can't be read.
	static std::string textOf(const std::filesystem::path& file, std::string_view key);

private:
	using Value = std::variant<int, std::string>;
	using Values = std::map<std::string, Value, std::less<>>;
	static Values parse(std::string_view text);
	static std::string sumOf(const Values& values);
	static std::string textIn(const Values& values, std::string_view key, std::string_view otherwise = "");
	std::optional<std::string> open(const std::filesystem::path& file, std::optional<Unread>& unread);
	void load(const std::optional<std::string>& last);
	void loadFormer();
	Values formerValues() const;
	void putAside(const std::filesystem::path& file, std::string_view reason);
	std::string document() const;
	bool write(bool waits);
	void replace(bool waits);
	void writeFormer();
	bool isFormerDue() const;
	bool isFormerFree();
	bool isAnothers(const std::filesystem::path& file) const;
	void putAnothersAside(const std::filesystem::path& file);
	void setFailure(std::error_code failure);
	void put(std::string_view key, Value value);

	std::filesystem::path m_file;
	std::filesystem::path m_formerFile; // none for secrets: those that were removed are not to stay around
	std::string m_last;                 // the texts of the two files
	std::optional<std::string> m_former;
	std::set<std::uint64_t> m_known;                        // the sums of all texts that were read or written here
	std::string m_identity;                                 // of the file as it was last read or written
	std::optional<DateTime> m_formerWritten = Clock::now(); // none while the former file is not to be used
	std::optional<std::filesystem::path> m_damagedFile, m_putAside;
	std::optional<Unread> m_unread, m_unreadFormer;
	Files::Access m_access;
	Values m_values;
	bool m_changed = false;
	bool m_isSafe = false; // the file is whole, and a power cut would leave it so
	bool m_isForeign = false;
	std::error_code m_failure;
};
