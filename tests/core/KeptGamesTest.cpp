/*
 * Checks which replaced games stay on disk beside the preferences and which are offered to the
 * player. gameOf() makes documents of two garrisons, told apart by when they began, keep() stores
 * one and makes room, and kept() lists what is left, the latest first. The last tests follow kept
 * games into SavedGame and the player's history.
 */
#include "core/save/KeptGames.h"

#include "core/save/SavedGame.h"
#include "tests/GameTest.h"

namespace {
const DateTime beginOfPia(2026, 1, 1), beginOfQuin(2026, 2, 2);

std::string gameOf(const std::string& name, int level, int gems = 0) {
	Player player;
	player.m_startTime = name == "Pia" ? beginOfPia : beginOfQuin;
	player.m_playerCatManager.m_playerCatName = name;
	player.garrison.overwriteLevel(level);
	player.garrison.setGems(gems);
	return player.getSave();
}

bool keep(const std::string& document) {
	Clock::advance(TimeSpan::fromSeconds(1)); // the files' names tell the time
	return KeptGames::keep(document);
}

std::string kept() {
	std::string list;
	for (const KeptGames::Game& game : KeptGames::all()) {
		list += joined(game.state.name, ' ', game.state.garrisonLevel, ' ', game.state.garrisonGems, '\n');
	}
	return list;
}

using KeptGamesTest = GameTest;
} // namespace

TEST_F(KeptGamesTest, OfEachGarrisonTheLatestAndTheFurthestStay) {
	// An earlier version kept all that was there.
	KeyedValues older;
	older.set("Language", 2);
	older.set("save", gameOf("Quin", 20));
	Files::write(Preferences::instance().file().unusedName("replaced"), older.document());

	for (const int level : {36, 5, 7, 6, 8, 9}) ASSERT_TRUE(keep(gameOf("Pia", level)));
	ASSERT_TRUE(keep(gameOf("Pia", 2)));
	// Five of a garrison stay. The sixth, level 9, pushes out the lowest, 5; then level 2 is the
	// lowest itself but stays as the latest, and 6 goes. Quin's garrison has a count of its own.
	EXPECT_EQ(kept(), "Pia 2 0\nPia 9 0\nPia 8 0\nPia 7 0\nPia 36 0\nQuin 20 0\n");

	ASSERT_TRUE(keep("{\"garrison\": \"of a newer version\"}"));
	ASSERT_TRUE(keep(gameOf("Pia", 36)));
	ASSERT_TRUE(keep(gameOf("Pia", 36, 1)));
	// The document whose garrison is a mere text isn't listed. Level 36 moves to the front instead
	// of appearing twice, and the one with a gem is a different game, which costs level 2 its
	// place.
	EXPECT_EQ(kept(), "Pia 36 1\nPia 36 0\nPia 9 0\nPia 8 0\nPia 7 0\nQuin 20 0\n") << "the same is kept once";
}

// Each has kept the same game, and hears of the other one's file while it makes room.
TEST_F(KeptGamesTest, TwoComputersNeverDeleteEachOthersCopy) {
	const auto names = [] {
		const auto files = Preferences::instance().file().filesOf("replaced");
		return std::set<std::filesystem::path>(files.begin(), files.end());
	};
	for (const int level : {1, 2, 3, 4, 5, 6}) {
		const std::set<std::filesystem::path> others = names();
		const std::string document = gameOf("Pia", 20);
		KeyedValues game;
		game.set("save", document);
		std::set<std::filesystem::path> left;
		for (const char* const latest : {"replaced-20270301-101500", "replaced-20270301-101501"}) {
			// Both files are written again before each makeRoom(), so each computer decides with
			// both copies before it.
			for (const char* const name : {"replaced-20270301-101500", "replaced-20270301-101501"})
				Files::write(Files::dataFolder() / joined("preferences.json.", name), game.document());
			KeptGames::makeRoom(Files::dataFolder() / joined("preferences.json.", latest));
			if (left.empty()) left = names();
			// Only files that neither computer has deleted count as left, as a sync would spread
			// both deletions.
			std::erase_if(left, [&](const std::filesystem::path& file) { return !names().contains(file); });
		}
		std::erase_if(left, [&](const std::filesystem::path& file) { return others.contains(file); });
		EXPECT_EQ(left.size(), 1u) << "beside " << others.size();
		for (const auto& file : left) std::filesystem::remove(file);
		ASSERT_TRUE(keep(gameOf("Pia", 30 - level)));
	}
}

// Those of a sync tool, a person, or a game that took a file for a damaged one.
TEST_F(KeptGamesTest, GamesUnderOtherNamesAreOfferedToo) {
	const auto put = [](const char* name, const std::string& document) {
		KeyedValues file;
		file.set("save", document);
		Files::write(Files::dataFolder() / name, file.document());
	};
	ASSERT_TRUE(keep(gameOf("Pia", 4)));
	put("preferences.sync-conflict-20270301-101500-ABCDEFG.json", gameOf("Pia", 9));
	// Quin's level 7 lies under two names but is listed once. The .new and .before files, the
	// broken one and the folder yield nothing.
	put("preferences (Quin's conflicted copy 2027-03-01).json", gameOf("Quin", 7));
	put("preferences.json.damaged-20270301-101500", gameOf("Quin", 7));
	put("preferences.json.new", gameOf("Quin", 8));
	put("preferences.json.before", gameOf("Quin", 8));
	Files::write(Files::dataFolder() / "preferences.json.damaged-20270301-101501", "{");
	std::filesystem::create_directory(Files::dataFolder() / "preferences.d");
	const std::string list = kept();
	EXPECT_TRUE(list == "Pia 4 0\nPia 9 0\nQuin 7 0\n" || list == "Pia 4 0\nQuin 7 0\nPia 9 0\n") << list;

	for (const int level : {5, 6, 7, 8, 10}) ASSERT_TRUE(keep(gameOf("Pia", level)));
	EXPECT_NE(kept().find("Pia 9 0"), std::string::npos) << "only what the game has kept is deleted";
}

// A sync tool has brought one state after the other before the player rests.
TEST_F(KeptGamesTest, TheGameToChooseIsStillThere) {
	Player::instance().cats.addFirstHeroes();
	for (int level = 1; level < 9; ++level) {
		ASSERT_TRUE(keep(gameOf("Pia", level)));
		// Eight states are more than stay of one garrison, so the first ones noted are deleted on
		// the way, and the choice must not hang on them.
		SavedGame::noteReplaced(KeptGames::all().front().file);
	}
	EXPECT_NE(SavedGame::findOtherGame(), "");
}

// Signed out, the player regrets what came of a copy, and goes back to it. Then somebody else plays here.
TEST_F(KeptGamesTest, TheLatestStateOfACopyIsNoneThatWasDeclined) {
	const auto playOn = [](int wood) {
		Player::instance().garrison.add(RewardEnum::Wood, wood);
		Player::SaveNow();
		return Preferences::instance().text("save");
	};
	Player::instance().cats.addFirstHeroes();
	const std::string copy = playOn(1);
	Player::Load(copy);
	const std::string regretted = playOn(1);
	ASSERT_TRUE(keep(regretted));
	// The kept game continues the copy, so it is the copy's latest state.
	EXPECT_TRUE(KeptGames::latestStateOf(copy) == regretted);

	// This is the history of the regretted state and has to be taken before Load() replaces it.
	// Once the copy is preferred to it, the kept file no longer counts, and the copy stands for
	// itself.
	const History declined = Player::instance().m_history;
	Player::Load(copy);
	Player::instance().m_history.prefer(declined);
	ASSERT_TRUE(keep(playOn(0)));
	EXPECT_TRUE(KeptGames::latestStateOf(copy) == copy);
}
