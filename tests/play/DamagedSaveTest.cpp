/*
 * Damages, replaces or locks the saved game on disk while the game runs or between two starts,
 * then checks what the player is told and which game survives. Preferences holds the file,
 * Player::SaveNow writes to it, SaveNotices shows the windows about it, and KeptGames lists the
 * games that were put aside. Two pairs of plays share a data folder: the first of each quits with
 * a window still open, and the second must find it again.
 */
#include "app/startup/OnlyGame.h"
#include "app/startup/SaveNotices.h"
#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/save/SavedGame.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Label.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

#include <csignal>
#include <regex>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

PLAY(LeavesBeforeHearingOfALoss) {
	play.expectError("cannot use");
	// The copy is spoilt together with the file, so there is nothing left to fall back on.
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
	// Reading the file anew shows that the answer has reached the disk and not just memory.
	Preferences::instance() = Preferences(Files::dataFolder() / "preferences.json");
	EXPECT_FALSE(SavedGame::untoldDamage()) << "the next start would tell it again";
}

PLAY(HearsOfAFullDiskAndOfItsEnd) {
	play.expectError("the preferences are not saved");
	play.open("Game");
	SaveNotices::instance();
	play.wait(1);

	rlimit roomy{};
	getrlimit(RLIMIT_FSIZE, &roomy);
	// Writing past the limit raises SIGXFSZ, which ends the process by default. Ignored, it lets
	// the write fail with an error instead, much as on a full disk.
	std::signal(SIGXFSZ, SIG_IGN);
	// Only the soft limit is lowered, since an ordinary process could not raise the hard one
	// again. It must stay below the size of a save.
	const rlimit full{4000, roomy.rlim_max};
	setrlimit(RLIMIT_FSIZE, &full);
	Player::instance().garrison.setGems(4321);
	play.wait(10);
	// The limit holds for each file that this process writes, the picture below included, so it is
	// lifted first.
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

// On a new computer: the game is open already, and then the player copies the old folder.
PLAY(MayGoOnWithAGameThatWasPutInItsPlace) {
	play.open("Game");
	SaveNotices::instance();
	play.wait(1);
	const auto saved = Files::dataFolder() / "preferences.json";
	Preferences old(Files::dataFolder() / "old.json");
	Player another;
	another.m_startTime = DateTime(2026, 1, 1);
	another.m_playerCatManager.m_playerCatName = "Žofie";
	another.garrison.overwriteLevel(40);
	old.set("save", another.getSave());
	ASSERT_TRUE(old.flush());
	// The old game is written in full under another name and then renamed, so the running game
	// can't come upon half a file.
	std::filesystem::rename(Files::dataFolder() / "old.json", saved);

	// This save comes upon a file that the running game didn't write, and must ask instead of
	// replacing it.
	Player::SaveNow();
	play.waitFor("CompareFoundSavePopup/Panel");
	play.picture("found-save");
	play.quit();
}

PLAY_AFTER(MayGoOnWithAGameThatWasPutInItsPlace, ChoosesAGarrisonBeforeItGetsGifts) {
	play.open("Game");
	SaveNotices::instance();
	// Lets the second opening of the hall show its first windows again. The news has to wait until
	// a game has been chosen.
	Player::instance().m_shownStartPopups = false;
	play.open("Game");
	play.waitFor("CompareFoundSavePopup/Panel"); // it was never closed
	play.takeNotice();
	EXPECT_FALSE(play.sees("NewsPopup/Panel"));
	play.press(Key::Escape);
	play.waitFor("NewsPopup/Panel");
	EXPECT_FALSE(SavedGame::untoldDamage());
	// Escape stays with the running game, and the one that was found is put aside instead of being
	// lost.
	ASSERT_EQ(KeptGames::all().size(), 1u);
	EXPECT_EQ(KeptGames::all()[0].state.name, "Žofie");
	EXPECT_EQ(KeptGames::all()[0].state.garrisonLevel, 40);
}

// The window stays open on one computer, while the player goes on on another and a sync tool brings what they did.
PLAY(GoesOnFromWhatWasPlayedElsewhere) {
	play.open("Game");
	SaveNotices::instance();
	Player::SaveNow();
	// A copy made from the saved text belongs to the same game. Counting its new state in the
	// history makes it a later state of that game and not a rival to it.
	const auto elsewhere = Player::deserializePlayer(Preferences::instance().text("save"));
	elsewhere->m_history.open("");
	elsewhere->garrison.overwriteLevel(40);
	elsewhere->m_history.count(elsewhere->getSave());
	KeyedValues file;
	file.set("save", elsewhere->getSave());
	Files::write(Files::dataFolder() / "preferences.json", file.document());
	play.wait(5);
	EXPECT_EQ(Scenes::activeName(), "Game") << "nobody is there";
	Player::SaveNow();
	// A save from this window must not overwrite the later state in the file.
	EXPECT_EQ(Files::read(Files::dataFolder() / "preferences.json"), file.document());

	play.pointAt("Places/Quests");
	// A moved pointer is the sign that somebody is there, and only then is the later state loaded.
	// As it continues the same game, no question is asked and nothing is put aside.
	play.moveBy({9, 0});
	play.waitUntil("the other scene", [] { return Scenes::activeName() == "LoadPlayerSaveScene"; });
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
	play.wait(1);
	EXPECT_EQ(Player::instance().garrison.Level(), 40);
	EXPECT_FALSE(play.sees("CompareFoundSavePopup"));
	EXPECT_TRUE(KeptGames::all().empty());
}

// Every whole number of a game that has been played is set to the same extreme, and every list begins with null.
PLAY(PlaysASaveFullOfImpossibleValues) {
	play.open("Game");
	play.wait(1);
	const std::string played = Player::instance().getSave();
	// Turns [{"a": 1}] into [null,{"a": 1}]. Lists of plain values and empty lists stay as they
	// are.
	const std::string withNulls = std::regex_replace(played, std::regex(R"(\[(?=\s*\{))"), "[null,");
	for (const char* extreme : {"-1", "2147483647", "-2147483648"}) {
		SCOPED_TRACE(extreme);
		// Finds a number only where it ends its line in the save, so 12 is replaced but 12.5 is
		// not.
		const std::regex wholeNumber(R"(": -?\d+(?=,?\n))");
		ASSERT_TRUE(Player::CreateNewSave(std::regex_replace(withNulls, wholeNumber, joined("\": ", extreme))));
		play.waitUntil("the other game", [] { return Scenes::activeName() == "LoadPlayerSaveScene"; });
		play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
		play.wait(2);
		Player& player = Player::instance();
		const Ref<CatData> recruit = player.cats.GenerateNewCat("knight_common");
		EXPECT_EQ(player.cats.getCat(recruit->id), recruit);
		// Each round starts from the same played save with its three heroes, so the recruits of
		// earlier rounds don't add up.
		EXPECT_EQ(player.cats.getAllCatsIDs().size(), 4u);
		player.garrison.setExp(player.garrison.Exp() + 10);
		player.garrison.add(RewardEnum::Gold, 10);
		play.wait(1);
	}
}

PLAY(TheHallFollowsAPlayerWhoIsReplaced) {
	play.open("Game");
	play.wait(0.5);
	const auto shows = [](const std::string& text) {
		return std::ranges::any_of(World::findAll<Label>(),
		                           [&](const Ref<Label>& label) { return label->text() == text; });
	};
	Player::Load(R"({"garrison": {"_gold": 731, "_level": 58}})");
	// There is no wait before this: the labels must change with the loading itself.
	EXPECT_TRUE(shows("731") && shows("58"));
	Player::instance().garrison.setGold(864);
	play.wait(1);
	EXPECT_TRUE(shows("864"));
}

PLAY(RunsOnlyOnceInADataFolder) {
	int claimed[2];
	ASSERT_EQ(pipe(claimed), 0);
	// The rival claim has to come from another process. The child reports through the pipe once it
	// has claimed, so the parent can't run ahead of it, and then sleeps in pause() to stay alive
	// with its claim.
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

	// SIGKILL leaves the child no chance to give its claim back, and waitpid makes sure that it is
	// gone before the next attempt.
	kill(first, SIGKILL);
	waitpid(first, nullptr, 0);
	EXPECT_TRUE(OnlyGame::claim()) << "a game that was killed must not bar the next one";
}
