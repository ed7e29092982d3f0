/*
 * Plays seven sittings on one data folder to see that an old garrison survives being joined with a
 * newly begun one. Sitting 0 raises a garrison to level 40 and lays its files aside in a folder of
 * their own. After that, odd sittings begin anew and stop at some point, and the even ones bring
 * the old files back and open the game.
 */
#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "core/settings/GDPRManager.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace fs = std::filesystem;

namespace {
// It lies inside the data folder, but its name doesn't begin with "preferences", so neither helper
// below copies or removes it.
fs::path desktop() { return Files::dataFolder() / "desktop"; }

void carrySavedGame(const fs::path& from, const fs::path& to) {
	fs::create_directories(to);
	for (const auto& entry : fs::directory_iterator(from)) {
		const fs::path name = entry.path().filename();
		if (name.native().starts_with("preferences")) fs::copy(entry, to / name, fs::copy_options::skip_existing);
	}
}

void forgetSavedGame() {
	for (const auto& entry : fs::directory_iterator(Files::dataFolder())) {
		if (entry.path().filename().native().starts_with("preferences")) fs::remove(entry);
	}
	Preferences::instance().readAgain();
}

void agree(Play& play) {
	play.waitFor("Popup/Panel");
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
	play.waitFor("Play");
	play.wait(1);
}
} // namespace

// A sync tool's first run, as of "rclone bisync --resync", joins both folders: the new computer's files stay, and it
// gets those that it lacks. Then the other computer gets them all.
PLAY_IN_SITTINGS(AGarrisonOutlivesANewComputersBeginnings, 7) {
	enum { Consent, Title, Lessons };
	if (Play::sitting() == 0) {
		enterHallAfterLessons(play);
		GDPRManager::setHasConfirmedGDPR(true);
		GDPRManager::setGdprAge(30);
		Player::instance().garrison.overwriteLevel(40);
		// quit() flushes the preferences, so the copy on the next line holds the level set above.
		play.quit();
		return carrySavedGame(Files::dataFolder(), desktop());
	}
	// Sittings 1 and 2 give 0 (Consent), 3 and 4 give 1 (Title), 5 and 6 give 2 (Lessons).
	const int left = (Play::sitting() - 1) / 2;
	if (Play::sitting() % 2 == 1) {
		forgetSavedGame();
		play.open("Start");
		if (left >= Title) agree(play);
		if (left < Lessons) return play.quit();
		play.tap("Play");
		return play.waitFor("DialogControl", 20); // and the power fails
	}
	carrySavedGame(desktop(), Files::dataFolder());
	Preferences::instance().readAgain();
	play.open("Start");
	if (left == Lessons) return play.waitFor("CompareFoundSavePopup/Panel");
	play.waitUntil("the garrison", [] { return Player::isLoaded; });
	EXPECT_EQ(Player::instance().garrison.Level(), 40) << "with its last minutes";
	play.wait(3);
	EXPECT_FALSE(SavedGame::untoldDamage() || play.sees("DamagedSave/Panel"));
}
