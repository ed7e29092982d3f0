#include "app/startup/OnlyGame.h"
#include "app/startup/SaveNotices.h"
#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "engine/data/Preferences.h"
#include "frame/texts/ReadXML.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

#include <csignal>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

PLAY(LeavesBeforeHearingOfALoss) {
	for (const char* file : {"preferences.json", "preferences.json.before"})
		Files::write(Files::dataFolder() / file, "{");
	play.open("Start");
	play.wait(1);
	EXPECT_TRUE(play.sees("DamagedSave/Panel"));
	play.quit();
}

PLAY_AFTER(LeavesBeforeHearingOfALoss, HearsOfALossAtTheNextStart) {
	play.open("Start");
	play.wait(1);
	play.picture("lost-save");
	EXPECT_NE(play.label("DamagedSave/Panel/Text").find("preferences.json.damaged-"), std::string::npos);
	play.tap("DamagedSave/Panel/Go");
	EXPECT_FALSE(play.sees("DamagedSave/Panel"));
	Preferences::instance() = Preferences(Files::dataFolder() / "preferences.json");
	EXPECT_FALSE(SavedGame::untoldDamage()) << "the next start would tell it again";
}

PLAY(HearsOfAFullDiskAndOfItsEnd) {
	play.open("Game");
	ReadXML::LoadSplashscreenLocalization(Languages::ENG);
	SaveNotices::instance();
	play.wait(1);

	rlimit roomy{};
	getrlimit(RLIMIT_FSIZE, &roomy);
	std::signal(SIGXFSZ, SIG_IGN);
	const rlimit full{4000, roomy.rlim_max};
	setrlimit(RLIMIT_FSIZE, &full);
	Player::instance().garrison.setGems(4321);
	play.wait(10);
	setrlimit(RLIMIT_FSIZE, &roomy);
	EXPECT_EQ(play.label("SavingFails"), "Your game can't be saved. Is the disk full?");
	play.picture("saving-fails");

	play.waitFor("SavingWorks");
	play.picture("saving-works");
	EXPECT_FALSE(play.sees("SavingFails"));
	EXPECT_NE(Preferences(Files::dataFolder() / "preferences.json").text("save").find("4321"), std::string::npos);
	play.wait(5);
	EXPECT_FALSE(play.sees("SavingWorks"));
}

PLAY(RunsOnlyOnceInADataFolder) {
	int claimed[2];
	ASSERT_EQ(pipe(claimed), 0);
	const pid_t first = fork();
	if (first == 0) {
		const bool isFirst = Files::claimDataFolder();
		if (write(claimed[1], &isFirst, 1) == 1) pause();
		_exit(1);
	}
	bool isFirst = false;
	EXPECT_EQ(read(claimed[0], &isFirst, 1), 1);
	EXPECT_TRUE(isFirst);
	EXPECT_FALSE(OnlyGame::claim());
	EXPECT_TRUE(std::filesystem::is_empty(Files::dataFolder()));

	kill(first, SIGKILL);
	waitpid(first, nullptr, 0);
	EXPECT_TRUE(OnlyGame::claim()) << "a game that was killed must not bar the next one";
}
