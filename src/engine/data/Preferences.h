#pragma once

#include "engine/base/Event.h"
#include "engine/data/GuardedFile.h"
#include "engine/data/KeyedValues.h"
#include "engine/data/Secrets.h"

// What is kept by key from one run of the game to the next, the saved game among it. A change can be read at once;
// keeping or flushing writes all changes to the disk.
class Preferences : public KeyedValues {
public:
	// The player's own.
	static Preferences& instance();
	static Secrets& secrets();

	explicit Preferences(const std::filesystem::path& file);
	// All that it promises holds for the values.
	GuardedFile& file() { return m_file; }
	void readAgain() { *this = Preferences(m_file.path()); }

	// The former file goes with them.
	void removeAll();

	// Waits for the disk. When it fails, the old file stays, and the next flush tries again.
	bool flush() { return write(true); }
	// Quick enough for any moment of play: a killed game loses nothing, only a power cut may.
	bool keep() { return write(false); }
	// Why the last write failed, such as a full disk, until one works again. The event tells of each change.
	std::error_code failure() const { return m_failure; }
	Event<> OnFailingChanged;
	// Another's file was found in the place of this one, and is kept under that name. What a listener sets is written
	// at once, too.
	Event<std::filesystem::path> OnPutAside;

	// For those who can't use what is kept now: the former values, and the way back to them.
	KeyedValues former() const;
	void goBackToFormer() { setAll(former()); }
	void renewFormer() { m_file.renewFormer(); }
	void putAside(std::string_view reason);
	// The file was changed by a person, or is some other document.
	bool isForeign() const { return m_isForeign; }

	// A text of such a file; empty where it has none, or can't be read.
	static std::string textOf(const std::filesystem::path& file, std::string_view key);

private:
	void setValues(KeyedValues values) { KeyedValues::operator=(std::move(values)); }
	bool write(bool waits);
	void setFailure(std::error_code failure);

	bool m_isForeign = false; // told when the file is read, which is next
	GuardedFile m_file;
	int m_written = 0; // of the changes
	std::error_code m_failure;
};
