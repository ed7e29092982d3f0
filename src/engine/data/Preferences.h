#pragma once

#include "engine/base/Files.h"

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <variant>

// Texts and whole numbers kept by key from one run of the game to the next, the saved game among them. A change can
// be read at once; keeping or flushing writes all changes to the disk.
//
// The file holds a check sum of all the rest. One that was cut off or damaged is put aside when the game begins, and
// what was there before it is used. Whoever changes the file by hand takes the sum out.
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
	void removeAll();

	// Waits for the disk. When it fails, the log says why, the old file stays, and the next flush tries again.
	bool flush() { return write(true); }
	// Quick enough for any moment of play: a killed game loses nothing, only a power cut may.
	bool keep() { return write(false); }

	// What was kept some time before, for those who can't use what is kept now.
	Preferences former() const { return Preferences(m_formerFile); }
	// Leaves the present file for a person to look at, under a name that no later change touches.
	void putAside(std::string_view reason);
	// Where the last one was put, for whoever tells the player first; afterwards, or without one, empty.
	std::filesystem::path takeDamagedFile() { return std::exchange(m_damagedFile, {}); }

private:
	using Value = std::variant<int, std::string>;
	using Values = std::map<std::string, Value, std::less<>>;
	bool load(const std::filesystem::path& file);
	static std::string sumOf(const Values& values);
	std::string document() const;
	bool write(bool waits);
	void put(std::string_view key, Value value);

	std::filesystem::path m_file;
	std::filesystem::path m_formerFile; // none for secrets: those that were removed are not to stay around
	std::filesystem::path m_damagedFile;
	Files::Access m_access;
	Values m_values;
	bool m_changed = false;
	bool m_isSafe = false; // the file is whole, and a power cut would leave it so
};
