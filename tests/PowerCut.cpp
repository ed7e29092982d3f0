#include "tests/PowerCut.h"

#include <mutex>
#include <set>
#include <sys/stat.h>
#include <tuple>

namespace {
using State = std::tuple<ino_t, off_t, time_t, long>;
std::mutex s_turn; // the server's threads sync as well
std::set<State> s_synced;

State stateOf(const struct stat& file) {
	return {file.st_ino, file.st_size, file.st_mtim.tv_sec, file.st_mtim.tv_nsec};
}
} // namespace

// Takes the place of the system's own. No test's file needs to outlive a real power cut, so none waits for the disk.
extern "C" int fsync(int file) {
	struct stat synced {};
	if (fstat(file, &synced) != 0) return -1;
	const std::lock_guard turn(s_turn);
	s_synced.insert(stateOf(synced));
	return 0;
}

void cutPower(const std::filesystem::path& folder) {
	const std::lock_guard turn(s_turn);
	for (const auto& file : std::filesystem::directory_iterator(folder)) {
		struct stat left {};
		if (stat(file.path().c_str(), &left) == 0 && !s_synced.contains(stateOf(left)))
			std::filesystem::resize_file(file, 0);
	}
}
