#include "app/startup/OnlyGame.h"

#include "app/startup/TellBeforeStart.h"
#include "core/save/SavedGame.h"
#include "engine/base/Files.h"

#include <thread>

namespace {
// A game that was closed a moment ago may still be on its way out.
bool claimWithPatience() {
	constexpr int tries = 30;
	for (int i = 1; !Files::claimDataFolder(); ++i) {
		if (i == tries) return false;
		std::this_thread::sleep_for(std::chrono::milliseconds(100));
	}
	return true;
}
} // namespace

bool OnlyGame::claim() {
	if (const std::string owner = Files::foreignOwner(); !owner.empty()) {
		tellBeforeStart("save_folder_foreign", Files::dataFolder(), owner);
		return false;
	}
	// Trying again begins with the folder, which may be on a drive that has just been connected.
	while (claimWithPatience()) {
		const auto unread = SavedGame::findUnread();
		if (!unread) return true;
		if (!askToReadAgain(unread->file, unread->reason)) return false;
	}
	tellBeforeStart("save_already_running");
	return false;
}
