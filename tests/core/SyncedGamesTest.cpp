#include "core/save/SyncedGames.h"

#include "core/save/SavedGame.h"
#include "tests/GameTest.h"

namespace {
constexpr const char* conflict = "preferences.sync-conflict-20270301-101500-ABCDEFG.json";

void put(const std::string& name, const std::string& document) {
	KeyedValues file;
	file.set("save", document);
	Files::write(Files::dataFolder() / name, file.document());
}

// The player's game, when it has been played on to this level on another computer.
std::string playedElsewhere(const std::string& document, int level, int gems = 0) {
	const auto player = Player::deserializePlayer(document);
	player->m_history.open(document);
	player->garrison.overwriteLevel(level);
	player->garrison.setGems(gems);
	player->m_history.count(player->getSave());
	return player->getSave();
}

class SyncedGamesTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		Preferences& preferences = Preferences::instance();
		if (!preferences.OnPutAside.has(SavedGame::noteReplaced)) preferences.OnPutAside.add(SavedGame::noteReplaced);
		playTo(3);
		games.takeIn();
	}
	void TearDown() override {
		Player::SetIsSaving(false);
		std::filesystem::remove_all(Files::dataFolder());
		Preferences::instance() = Preferences(Files::dataFolder() / "preferences.json");
		GameTest::TearDown();
	}

	std::string playTo(int level) {
		garrison().overwriteLevel(level);
		Player::SaveNow();
		return Preferences::instance().text("save");
	}
	bool makesWay() {
		games.takeIn();
		return !Player::canSave();
	}
	static bool isThere(const char* name) { return std::filesystem::exists(Files::dataFolder() / name); }
	static bool isTold() { return SavedGame::untoldDamage().has_value(); }
	// Of the game that the player is to choose or decline.
	static int otherLevel() {
		return ServerSaveData::read(SavedGame::findOtherGame()).value_or(ServerSaveData()).garrisonLevel;
	}
	static std::vector<int> keptLevels() {
		std::vector<int> levels;
		for (const KeptGames::Game& game : KeptGames::all()) levels.push_back(game.state.garrisonLevel);
		std::ranges::sort(levels);
		return levels;
	}

	SyncedGames games;
};
} // namespace

TEST_F(SyncedGamesTest, WhatWasPlayedApartIsKeptAndTold) {
	const std::string parted = playTo(4);
	const std::string far = playedElsewhere(parted, 9);
	playTo(5);
	put(conflict, far);
	put("preferences.json.sync-conflict-20270301-101500-ABCDEFG.before", playedElsewhere(parted, 8));
	put("preferences backup.json", playedElsewhere(parted, 7));
	EXPECT_FALSE(makesWay());
	EXPECT_EQ(keptLevels(), (std::vector{7, 8, 9}));
	EXPECT_FALSE(isThere(conflict)) << "the tool would delete it some day";
	EXPECT_TRUE(isThere("preferences backup.json")) << "a person has put it there";
	EXPECT_EQ(otherLevel(), 9);
	EXPECT_EQ(garrison().Level(), 5);
	Player::SaveNow();
	EXPECT_EQ(ServerSaveData::read(Preferences::instance().text("save"))->garrisonLevel, 5);
}

TEST_F(SyncedGamesTest, NobodyHearsOfWhatHoldsNothingNew) {
	const std::string former = playTo(4);
	playTo(5);
	put(conflict, former);
	EXPECT_FALSE(makesWay());
	EXPECT_FALSE(isTold());

	put("preferences.json", former);
	EXPECT_FALSE(makesWay());
	playTo(6);
	EXPECT_FALSE(isTold()) << "the game has put it aside";
}

// Another computer's later state has come in the saved game's place, or has lost it to a save of the game that was left
// open.
TEST_F(SyncedGamesTest, AGameThatWasOnlyLeftOpenMakesWay) {
	int level = 4;
	for (const char* const name : {"preferences.json", conflict}) {
		SCOPED_TRACE(name);
		const std::string former = playedElsewhere(playTo(level), level + 5);
		put("preferences.json.sync-conflict-20270301-101500-ABCDEFG.before", former);
		put(name, playedElsewhere(former, level + 5, 1));
		EXPECT_TRUE(makesWay());
		Player::SaveNow();
		Preferences::instance().flush(); // as when the game is closed before anybody has come back to it
		const std::string saved = Preferences(Files::dataFolder() / "preferences.json").text("save");
		EXPECT_EQ(ServerSaveData::read(saved)->garrisonLevel, level + 5);
		EXPECT_FALSE(isThere(conflict));
		EXPECT_FALSE(isTold());

		Player::SetIsSaving(false);
		Player::Load();
		EXPECT_EQ(garrison().Level(), level + 5);
		EXPECT_EQ(garrison().Gems(), 1) << "the latest of them";
		EXPECT_FALSE(makesWay());
		level = 20;
	}
}

// A loading screen may have kept the game from looking.
TEST_F(SyncedGamesTest, ALaterStateThatASaveFindsStays) {
	put("preferences.json", playedElsewhere(playTo(4), 9));
	Player::SaveNow();
	EXPECT_FALSE(Player::canSave());
	EXPECT_FALSE(isTold());
	const std::string saved = Preferences(Files::dataFolder() / "preferences.json").text("save");
	EXPECT_EQ(ServerSaveData::read(saved)->garrisonLevel, 9);
}

// On a new computer the tool may bring the garrison only while the title is shown.
TEST_F(SyncedGamesTest, WhoeverHasNotBegunGoesOnWithWhatComes) {
	const std::string played = playTo(9);
	for (const char* const name : {"preferences.json", conflict, "preferences.json..path2"}) {
		SCOPED_TRACE(name);
		Preferences::instance().removeAll();
		Preferences::instance().flush();
		Player::Load();
		if (name == conflict) Player::SaveNow(); // the title was left before
		put(name, played);
		EXPECT_TRUE(makesWay());
		Player::SetIsSaving(false);
		Player::Load();
		EXPECT_EQ(garrison().Level(), 9);
		EXPECT_FALSE(isTold());
	}
}

// By a code, on the title, and the server gives it only once.
TEST_F(SyncedGamesTest, WhatSupportHasGivenBeforeTheBeginningIsNotLost) {
	const std::string played = playTo(9);
	Preferences::instance().removeAll();
	Preferences::instance().flush();
	Player::Load();
	Player::SaveNow();
	garrison().setGems(50);
	put("preferences.json", played);
	EXPECT_FALSE(makesWay());
	Player::SaveNow();
	ASSERT_TRUE(isTold());
	EXPECT_EQ(otherLevel(), 9);
	EXPECT_EQ(garrison().Gems(), 50);
}

// Two ways were gone, or another garrison was begun, and the player has chosen one of them on the other computer.
TEST_F(SyncedGamesTest, AGameThatWasTurnedDownElsewhereMakesWay) {
	for (const bool isOtherGarrison : {false, true}) {
		const std::string parted = playTo(4);
		const std::string turnedDown = playTo(6);
		const auto chosen = Player::deserializePlayer(playedElsewhere(parted, 5));
		if (isOtherGarrison) chosen->m_startTime = DateTime(2025, 1, 1);
		chosen->takePlaceOf(*Player::deserializePlayer(turnedDown));
		put("preferences.json", chosen->getSave());
		EXPECT_TRUE(makesWay());
		Player::SetIsSaving(false);
		Player::Load();
		EXPECT_EQ(garrison().Level(), 5);

		put(conflict, turnedDown);
		EXPECT_FALSE(makesWay());
		EXPECT_FALSE(isTold()) << "the player knows";
		EXPECT_EQ(keptLevels(), std::vector(isOtherGarrison ? 2 : 1, 6)) << "each once";
	}
}

// Another computer's title has saved it, and the tool takes it for the latest.
TEST_F(SyncedGamesTest, AGarrisonThatNobodyHasBegunIsNoReasonToAsk) {
	const std::string played = playTo(4);
	put("preferences.json", Player().getSave());
	EXPECT_FALSE(makesWay());
	playTo(5);
	EXPECT_FALSE(isTold());
	EXPECT_EQ(keptLevels(), std::vector<int>());
}

// A tool may write it in place while the game is saved, and bring a later state before the player rests.
TEST_F(SyncedGamesTest, AGameThatIsFoundHalfWrittenIsOfferedOnceItIsWhole) {
	const std::string far = playedElsewhere(playTo(4), 9);
	KeyedValues file;
	file.set("save", far);
	const std::string whole = file.document();
	playTo(5);
	Files::write(Files::dataFolder() / "preferences.json", whole.substr(0, whole.size() / 2));
	playTo(6);
	EXPECT_EQ(otherLevel(), 0);
	Files::write(SavedGame::untoldDamage()->keptFile, whole);
	EXPECT_EQ(otherLevel(), 9);

	put(conflict, playedElsewhere(far, 10));
	EXPECT_FALSE(makesWay());
	EXPECT_EQ(otherLevel(), 10);
}

TEST_F(SyncedGamesTest, WhatIsNoGameStaysWhereItIs) {
	const std::string far = playedElsewhere(playTo(4), 9);
	playTo(5);
	put(conflict, far);
	const std::string whole = *Files::read(Files::dataFolder() / conflict);
	for (const std::string& contents : {whole.substr(0, whole.size() / 2), std::string(), std::string(5 << 20, '['),
	                                    R"({"save": ")" + std::string(5 << 20, '[') + "\"}"}) {
		Files::write(Files::dataFolder() / conflict, contents);
		EXPECT_FALSE(makesWay());
		EXPECT_TRUE(isThere(conflict));
		EXPECT_FALSE(isTold());
	}
	Files::write(Files::dataFolder() / conflict, whole);
	EXPECT_FALSE(makesWay());
	EXPECT_TRUE(isTold()) << "the tool has finished writing it";
}
