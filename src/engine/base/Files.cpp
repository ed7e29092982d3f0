#include "engine/base/Files.h"

#include "engine/base/HomeFolder.h"
#include "engine/base/Text.h"

#include <cerrno>
#include <cstdlib>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {
constexpr int mostDrafts = 9;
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

Files::Identity identityOf(const struct stat& file) {
	return {
	    joined(file.st_dev, ' ', file.st_ino, ' ', file.st_size, ' ', file.st_mtim.tv_sec, ' ', file.st_mtim.tv_nsec),
	    joined(file.st_ctim.tv_sec, ' ', file.st_ctim.tv_nsec)};
}

bool writeAll(int file, std::string_view contents) {
	while (!contents.empty()) {
		const ssize_t written = ::write(file, contents.data(), contents.size());
		if (written < 0 && errno != EINTR) return false;
		if (written > 0) contents.remove_prefix(static_cast<std::size_t>(written));
	}
	return true;
}

// So that the disk knows the file by its name. Some disks can't be asked for this.
bool syncFolder(const fs::path& file) {
	const Descriptor folder(file.has_parent_path() ? file.parent_path() : fs::path("."), O_RDONLY | O_DIRECTORY);
	return folder && (fsync(folder) == 0 || errno == EINVAL);
}

// What a link leads to is not made: its drive may be missing.
void makeFolder(const fs::path& folder) {
	if (!fs::is_symlink(folder) && fs::create_directories(folder)) fs::permissions(folder, fs::perms::owner_all);
}

// Whether a path that doesn't exist leads by way of a link into a missing folder.
bool leadsNowhere(const fs::path& path) {
	std::error_code failed;
	const fs::path file = Files::target(path);
	for (fs::path folder = file.parent_path(); !folder.empty(); folder = folder.parent_path()) {
		if (fs::exists(folder, failed)) return false;
		if (file != path || fs::is_symlink(folder, failed)) return true;
	}
	return false;
}
} // namespace

fs::path Files::dataFolder() { return s_dataFolder.empty() ? usualDataFolder() : s_dataFolder; }

void Files::setDataFolder(fs::path folder) { s_dataFolder = std::move(folder); }

// Where a folder can't be made or locked, no second game can be told from the first, and every one may run.
bool Files::claimDataFolder() {
	static std::optional<Descriptor> claimed;
	try {
		makeFolder(dataFolder());
	} catch (const fs::filesystem_error&) {
	}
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
	const Descriptor file(path, O_RDONLY);
	const int reason = errno;
	if (!file && reason == ENOENT && !leadsNowhere(path)) return std::nullopt;
	errno = reason;
	struct stat opened {};
	if (!file || fstat(file, &opened) != 0) fail("read", path);

	std::string contents(static_cast<std::size_t>(opened.st_size), '\0');
	std::size_t size = 0;
	while (size < contents.size()) {
		const ssize_t more = ::read(file, contents.data() + size, contents.size() - size);
		if (more < 0 && errno != EINTR) fail("read", path);
		if (more == 0) contents.resize(size); // another program is writing it anew
		if (more > 0) size += static_cast<std::size_t>(more);
	}
	return contents;
}

Files::Identity Files::identity(const fs::path& path) {
	struct stat file {};
	return stat(path.c_str(), &file) == 0 ? identityOf(file) : Identity();
}

Files::Identity Files::write(const fs::path& name, std::string_view contents, const Way& way) {
	const mode_t mode = way.access == Access::OwnerOnly ? 0600 : 0644;
	const fs::path path = target(name);
	if (path == name && path.has_parent_path()) makeFolder(path.parent_path());

	struct stat complete {};
	struct stat renamed {}; // which is a change
	// Another program may be writing the same file: each waits for the other's draft to become the file. Where
	// files can't be locked, that is left to luck.
	for (int number = 1;;) {
		const fs::path draft = joined(path.native(), number > 1 ? joined('.', number) : "", ".new");
		std::error_code unknown;
		// What was kept under another name must stay as it is.
		if (fs::hard_link_count(draft, unknown) > 1 && !unknown) unlink(draft.c_str());
		const Descriptor file(draft, O_WRONLY | O_CREAT | O_NOFOLLOW, mode);
		const int refusal = errno;
		// By a folder, or by what another user has left.
		const bool isTaken = !file && fs::exists(fs::symlink_status(draft, unknown));
		if (isTaken && ++number <= mostDrafts) continue;
		errno = refusal;
		if (!file) fail("write", path);
		if (flock(file, LOCK_EX) == 0 && !names(draft, file)) continue;

		try {
			const bool guarded = way.access == Access::Everyone || fchmod(file, mode) == 0;
			const bool written =
			    guarded && ftruncate(file, 0) == 0 && writeAll(file, contents) && (!way.waits || fsync(file) == 0);
			if (!written || fstat(file, &complete) != 0) fail("write", path);
			if (way.beforeReplacing) way.beforeReplacing();
			if (rename(draft.c_str(), path.c_str()) == 0 && fstat(file, &renamed) == 0) break;
			fail("write", path);
		} catch (...) {
			unlink(draft.c_str());
			throw;
		}
	}

	if (way.waits && !syncFolder(path)) fail("write", path);
	return {identityOf(complete).written, identityOf(renamed).changed};
}

void Files::sync(const fs::path& name) {
	const fs::path path = target(name);
	const Descriptor file(path, O_RDONLY);
	if (!file || fsync(file) != 0 || !syncFolder(path)) fail("write", path);
}

// Not every disk lets a file have two names, and a link may lead to another disk.
void Files::keepAs(const fs::path& path, const fs::path& name) {
	const fs::path file = target(path), kept = target(name);
	fs::path link = kept;
	link += ".new";
	unlink(link.c_str());
	const bool isLinked = ::link(file.c_str(), link.c_str()) == 0;
	const bool isKept = rename(isLinked ? link.c_str() : file.c_str(), kept.c_str()) == 0;
	// Renaming does nothing where both names already stood for one file, as after a kill between these steps.
	unlink(link.c_str());
	if (isKept) return;
	if (const auto contents = read(file)) write(kept, *contents, {.access = Access::OwnerOnly});
}

fs::path Files::target(fs::path path) {
	constexpr int mostLinks = 40; // more lead in a circle
	std::error_code failed;
	for (int links = 0; links < mostLinks && fs::is_symlink(path, failed); ++links)
		path = path.parent_path() / fs::read_symlink(path, failed);
	return path;
}
