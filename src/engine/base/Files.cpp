#include "engine/base/Files.h"

#include "engine/base/HomeFolder.h"
#include "engine/base/Text.h"

#include <cerrno>
#include <cstdlib>
#include <fcntl.h>
#include <fstream>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {
fs::path s_dataFolder;

fs::path usualDataFolder() {
	if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/') return fs::path(data) / "tarnwick";
	return homeFolder() / ".local/share/tarnwick";
}

[[noreturn]] void fail(const char* deed, const fs::path& path) {
	throw std::system_error(errno, std::generic_category(), joined("cannot ", deed, ' ', path.native()));
}

// An open file or folder, closed at the end of its block.
class Descriptor {
public:
	Descriptor(const fs::path& path, int flags, mode_t mode = 0)
	    : m_number(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
	~Descriptor() {
		if (m_number >= 0) close(m_number);
	}
	Descriptor(const Descriptor&) = delete;
	Descriptor& operator=(const Descriptor&) = delete;

	explicit operator bool() const { return m_number >= 0; }
	operator int() const { return m_number; }

private:
	int m_number;
};

bool names(const fs::path& path, int file) {
	struct stat named {
	}, opened{};
	return stat(path.c_str(), &named) == 0 && fstat(file, &opened) == 0 && named.st_dev == opened.st_dev &&
	       named.st_ino == opened.st_ino;
}

bool writeAll(int file, std::string_view contents) {
	while (!contents.empty()) {
		const ssize_t written = ::write(file, contents.data(), contents.size());
		if (written < 0 && errno != EINTR) return false;
		if (written > 0) contents.remove_prefix(static_cast<std::size_t>(written));
	}
	return true;
}

// There is none in the beginning, and not every disk lets a file have two names.
void keepFormer(const fs::path& path, const fs::path& former) {
	fs::path link = former;
	link += ".new";
	unlink(link.c_str());
	const bool linked = ::link(path.c_str(), link.c_str()) == 0;
	rename(linked ? link.c_str() : path.c_str(), former.c_str());
	// Renaming does nothing where both names already stood for one file, as after a kill between these steps.
	unlink(link.c_str());
}
} // namespace

fs::path Files::dataFolder() { return s_dataFolder.empty() ? usualDataFolder() : s_dataFolder; }

void Files::setDataFolder(fs::path folder) { s_dataFolder = std::move(folder); }

// Where a folder can't be made or locked, no second game can be told from the first, and every one may run.
bool Files::claimDataFolder() {
	static std::optional<Descriptor> claimed;
	std::error_code failed;
	if (fs::create_directories(dataFolder(), failed)) fs::permissions(dataFolder(), fs::perms::owner_all, failed);
	claimed.emplace(dataFolder(), O_RDONLY | O_DIRECTORY);
	return flock(*claimed, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::string Files::foreignOwner() {
	struct stat folder {};
	const std::string path = dataFolder();
	const bool isOpen = faccessat(AT_FDCWD, path.c_str(), R_OK | W_OK | X_OK, AT_EACCESS) == 0;
	if (isOpen || stat(path.c_str(), &folder) != 0 || folder.st_uid == geteuid()) return "";
	const passwd* owner = getpwuid(folder.st_uid);
	return owner ? owner->pw_name : joined(folder.st_uid);
}

std::optional<std::string> Files::read(const fs::path& path) {
	if (!fs::exists(path)) return std::nullopt;
	std::string contents(fs::file_size(path), '\0');
	std::ifstream file(path, std::ios::binary);
	if (!file.read(contents.data(), static_cast<std::streamsize>(contents.size()))) fail("read", path);
	return contents;
}

void Files::write(const fs::path& path, std::string_view contents, const Way& way) {
	const mode_t mode = way.access == Access::OwnerOnly ? 0600 : 0644;
	const fs::path folder = path.has_parent_path() ? path.parent_path() : fs::path(".");
	if (fs::create_directories(folder)) fs::permissions(folder, fs::perms::owner_all);
	fs::path draft = path;
	draft += ".new";

	// Another program may be writing the same file: each waits for the other's draft to become the file. Where
	// files can't be locked, that is left to luck.
	for (;;) {
		const Descriptor file(draft, O_WRONLY | O_CREAT, mode);
		if (!file) fail("write", draft);
		if (flock(file, LOCK_EX) == 0 && !names(draft, file)) continue;

		const bool guarded = way.access == Access::Everyone || fchmod(file, mode) == 0;
		const bool written =
		    guarded && ftruncate(file, 0) == 0 && writeAll(file, contents) && (!way.waits || fsync(file) == 0);
		if (written && !way.former.empty()) keepFormer(path, way.former);
		if (written && rename(draft.c_str(), path.c_str()) == 0) break;
		const int reason = errno;
		unlink(draft.c_str());
		errno = reason;
		fail("write", path);
	}

	if (!way.waits) return;
	const Descriptor entry(folder, O_RDONLY | O_DIRECTORY);
	const bool settled = entry && (fsync(entry) == 0 || errno == EINVAL); // some disks can't be asked for this
	if (!settled) fail("write", path);
}
