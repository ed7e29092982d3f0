#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Files.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <system_error>
#include <utility>
#include <vector>

// A text on the disk, with a former state of it in a file beside it that ends in ".before". It promises:
//
// - A killed program loses nothing that was written.
// - A power cut takes at most the last five minutes, and nothing that was waited for: one of the two files always is
//   one that this run has seen safely on the disk.
// - A file that is missing or damaged when the program starts gives way to the former one.
// - Others may put a file in the place of either: a person with a copy, or a sync tool. Nothing is replaced but the
//   text that was last read or written here; whatever else lies there is put aside first.
class GuardedFile {
public:
	// Is given the text that the file holds. What it throws says that the text is damaged.
	using Reader = std::function<void(const std::string& text)>;
	GuardedFile(std::filesystem::path path, const Reader& read);
	const std::filesystem::path& path() const { return m_last.path; }

	// Not waiting for the disk is quick enough for any moment of play. What fails raises std::system_error, and may be
	// tried again.
	void write(std::string text, bool waits);
	// The last text would outlive a power cut.
	bool isSafe() const;

	// A file that is there, but can't be read. Until it can, nothing should begin anew.
	struct Unread {
		std::filesystem::path file;
		std::error_code reason;
	};
	// Set when nothing was read because of it.
	const std::optional<Unread>& unread() const { return m_unread; }
	// The former file, which matters to those who can't use what was read.
	const std::optional<Unread>& unreadFormer() const { return m_unreadFormer; }

	// None when it isn't to be used.
	const std::optional<std::string>& formerText() const { return m_formerText; }
	// What was written so far is not to be fallen back on: the next write replaces the former file, too.
	void renewFormer();
	// For a text that hardly matters yet: where there is no former file, its draft serves as one. A sync tool that
	// joins two folders keeps one side's file of each name, and so leaves another computer's former file where it is.
	void setFormerIsDraft(bool isDraft);
	bool isFormerDraft() const;
	// Only who knows the texts can tell that the former one is no earlier state of the last, but all that is left of
	// something else. Returns where it is kept. If that fails, each write tries it again.
	std::optional<std::filesystem::path> putFormerAside();

	// Leaves the present file for a person to look at, under a name that no later change touches.
	void putAside(std::string_view reason) { putAside(m_last, reason); }
	// Where the last damaged file was put, or an empty path for a file that was missing. Only the first to ask learns
	// it.
	std::optional<std::filesystem::path> takeDamagedFile() { return std::exchange(m_damagedFile, {}); }
	// Where another's file was put that the last write found. It is one of those for the occasion "replaced".
	std::optional<std::filesystem::path> takeReplacedFile() { return std::exchange(m_replacedFile, {}); }
	static constexpr const char* replaced = "replaced";

	// For what must outlive this file: a name beside it, made of the occasion and the time, that no other file has.
	std::filesystem::path unusedName(std::string_view occasion) const;
	std::vector<std::filesystem::path> filesOf(std::string_view occasion) const;
	// All that lie beside this file and have its name in theirs, such as a sync tool's copies.
	std::vector<std::filesystem::path> relatedFiles() const;

private:
	// One of the two files.
	struct Place {
		std::filesystem::path path;
		// Of the texts that this program may have left there: the last one, and those of later writes that failed.
		std::set<std::uint64_t> sums = {};
		Files::Identity identity = {}; // of the file as it was last read or written here
		bool isSafe = false;           // this run has seen it reach the disk
	};
	bool isFormerSafe() const;
	std::optional<std::string> open(Place& place, std::optional<Unread>& unread);
	void useFormer(const Reader& read);
	void putAside(Place& place, std::string_view reason);
	void put(Place& place, const std::string& text, const Files::Way& way);
	void keepWhatIsReplaced();
	bool isFormerDue() const;
	void writeFormer();
	bool freeFormer();
	static bool isAnothers(const Place& place);
	void putAnothersAside(Place& place);

	Place m_last, m_former;
	std::string m_text;
	std::optional<std::string> m_formerText;
	DateTime m_formerWritten = DateTime::min();
	std::optional<Unread> m_unread, m_unreadFormer;
	std::optional<std::filesystem::path> m_damagedFile, m_replacedFile;
};
