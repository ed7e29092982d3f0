#include "tests/PowerCut.h"

#include <mutex>
#include <set>
#include <sys/stat.h>
#include <tuple>
#include <utility>

namespace {
using State = std::tuple<ino_t, off_t, time_t, long>;
std::mutex s_turn; // the server's threads sync as well
std::set<State> s_synced;
std::function<void()> s_deed;

State stateOf(const struct stat& file) {
	return {file.st_ino, file.st_size, file.st_mtim.tv_sec, file.st_mtim.tv_nsec};
}
} // namespace

// Takes the place of the system's own. No test's file needs to outlive a real power cut, so none waits for the disk.
extern "C" int fsync(int file) {
	struct stat synced {};
	if (fstat(file, &synced) != 0) return -1;
	std::unique_lock turn(s_turn);
	s_synced.insert(stateOf(synced));
	const auto deed = S_ISDIR(synced.st_mode) ? std::exchange(s_deed, {}) : nullptr;
	turn.unlock();
	if (deed) deed();
	return 0;
}

void whileFolderIsSynced(std::function<void()> deed) { s_deed = std::move(deed); }

void cutPower(const std::filesystem::path& folder) {
	const std::lock_guard turn(s_turn);
	for (const auto& file : std::filesystem::directory_iterator(folder)) {
		struct stat left {};
		if (stat(file.path().c_str(), &left) == 0 && !s_synced.contains(stateOf(left)))
			std::filesystem::resize_file(file, 0);
	}
}
