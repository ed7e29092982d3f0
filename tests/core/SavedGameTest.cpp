/*
 * Saves games, spoils or replaces their files, kills the program and loads again, to check that a
 * game survives or that its loss is told. Two files matter: the last save and the one before it,
 * on which loading falls back. Beside them copies are kept of games that were cleared, replaced or
 * found damaged. begin() stands for a program start: it drops what is in memory, and the next
 * loading reads the disk. Most tests turn the tutorial on or call SaveNow(), because an ordinary
 * save waits a moment before it is written.
 */
#include "core/save/SavedGame.h"
#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/save/OneSave.h"
#include "core/save/ZevrinJSON.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <csignal>
#include <fstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {
using Outcome = SavedGame::Damage::Outcome;

Preferences& preferences() { return Preferences::instance(); }
std::filesystem::path savedFile() { return Files::dataFolder() / "preferences.json"; }
std::filesystem::path formerFile() { return Files::dataFolder() / "preferences.json.before"; }

// Unlike the game, which replaces its files: that is slow when it happens thousands of times.
void overwrite(const std::filesystem::path& path, std::string_view contents) {
	// Opened for reading too, so that the file is not emptied first; it therefore has to exist.
	// The resizing below cuts off what a longer former content leaves behind.
	std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary);
	file << contents;
	file.close();
	std::filesystem::resize_file(path, contents.size());
}

void play(double seconds) {
	// Real time, not the Clock that tests set, because the pause before a save runs in it.
	for (const double end = Time::now() + seconds; Time::now() < end;) {
		World::step();
		World::finishFrame();
	}
}

// Begins with an empty disk. What the game reports is counted rather than shown.
class SavedGameTest : public testing::Test {
protected:
	static void SetUpTestSuite() {
		if (!Assets::bundle("resources")) Assets::openBuiltIn();
	}
	void SetUp() override {
		std::filesystem::remove_all(Files::dataFolder());
		// Follows the removal, since the preferences of the test before would otherwise stay in
		// memory.
		begin();
		m_level = Log::level();
		Log::setLevel(LogLevel::Silent);
	}
	void TearDown() override {
		std::filesystem::remove_all(Files::dataFolder());
		begin();
		Log::setLevel(m_level);
		Clock::release();
	}

	// As when the program starts: only the disk remembers anything.
	static void begin() {
		World::clear();
		preferences() = Preferences(savedFile());
		// Makes the next isPlayerLoaded() read the saved game instead of answering for the one in
		// memory.
		Player::isLoaded = false;
		Player::SetIsSaving(false);
	}
	static bool loadsAgain() {
		begin();
		return Player::isPlayerLoaded();
	}
	static std::optional<Outcome> told() {
		const auto damage = SavedGame::untoldDamage();
		return damage ? std::optional(damage->outcome) : std::nullopt;
	}
	static std::string changed(std::string document, const std::string& from, const std::string& to) {
		// Replaces the first match only. A text that does not occur throws, so a case cannot pass
		// without its change.
		return document.replace(document.find(from), from.size(), to);
	}

	// Rich enough that every kind of value stands in its document.
	static void startGame() {
		Player::Load(R"({"garrison": {"_gold": 1, "boughtItems": ["upgrade.metal.level3"]},
		    "cats": {"catCollection": [{"id": 7, "name": "Žofie \"Paw\"", "catTypeID": "knight_rare", "_level": 5}]},
		    "tasks": {"tasks": [{"$type": "Quest, Tarnwick", "id": 3, "m_rewards": [{"Type": 7, "amount": 1.5}]}]},
		    "m_buffManager": {"availableBuffs": [{"$type": "ChargeBuff, Tarnwick", "buffID": "WoodAxe", "charges": 2},
		        {"$type": "TimedBuff, Tarnwick", "buffID": "GoldShovel", "endTime": "2027-01-01T00:00:00.5"}]},
		    "_stats": {"currency": {"currencyInfo": {"Gold": {"gain": 9}}}},
		    "m_eventIAPCatBuffs": {"a \"quoted\" event": 1}, "m_currentRouletteReward": [1, 2],
		    "tutManager": {"m_isTutorial": false}})");
	}
	// The name stands for the contents: a game that loads but has lost its heroes is not enough.
	static bool hasHero() { return Player::instance().getSave().find("Žofie") != std::string::npos; }

private:
	LogLevel m_level = LogLevel::Info;
};
} // namespace

TEST_F(SavedGameTest, ComesBackAsItWas) {
	// The clock stands still, so that no time in the document differs between the two saves.
	Clock::set(DateTime(2026, 3, 1, 12));
	startGame();
	const std::string saved = Player::instance().getSave();
	// Without this, two documents that had both lost the type would still be equal.
	EXPECT_NE(saved.find(R"("$type": "TimedBuff, Tarnwick")"), std::string::npos);
	Player::Load(saved);
	EXPECT_EQ(Player::instance().getSave(), saved);
}

TEST_F(SavedGameTest, SavesOnceForAllThatHappensInAMoment) {
	startGame();
	Player::Save(false);
	Player::Save(true);
	// Changed after both requests, yet it has to be in the file: what is written is the state at
	// the end of the pause.
	Player::instance().sessionCount = 5;
	play(0.05);
	EXPECT_FALSE(preferences().has("save"));
	play(0.1);
	// Reads the file anew, as the preferences in memory would not prove that it was written.
	EXPECT_NE(Preferences(savedFile()).text("save").find(R"("sessionCount": 5)"), std::string::npos);
	EXPECT_EQ(Player::instance().totalSavePoints, 1e-7f);

	// What is learned in a lesson counts at once.
	Player::instance().tutManager.m_isTutorial = true;
	Player::instance().sessionCount = 6;
	Player::Save(false);
	EXPECT_NE(preferences().text("save").find(R"("sessionCount": 6)"), std::string::npos);
}

TEST_F(SavedGameTest, AChangeIsSavedWholeOrNotAtAll) {
	startGame();
	Player::instance().tutManager.m_isTutorial = true; // so that it saves without a pause
	Player::SaveNow();
	const auto change = [](int session, bool fails) {
		// Holds back the saves made during its life and lets them through as one at the end.
		// Leaving by an exception drops them.
		const OneSave save;
		Player::Save(false);
		Player::instance().sessionCount = session;
		Player::Save(true);
		if (fails) throw std::runtime_error("half done");
	};
	const auto saved = [] { return Player::deserializePlayer(preferences().text("save"))->sessionCount; };
	change(1, false);
	EXPECT_EQ(saved(), 1);
	EXPECT_THROW(change(2, true), std::runtime_error);
	// The player in memory already counts 2, but the half-done change has not been saved.
	EXPECT_EQ(saved(), 1);

	// After the failure nothing more is written until the game has been loaded again, not even by
	// SaveNow().
	change(3, false); // before the saved game is back
	Player::SaveNow();
	EXPECT_EQ(saved(), 1);
}

// However the disk, another program or a person spoils one of the files, the game goes on from one of the last saves.
TEST_F(SavedGameTest, OutlivesAnyDamage) {
	startGame();
	// Two saves with different counts tell the files apart: 200 in the last one, 100 in the
	// former.
	Player::instance().sessionCount = 100;
	Player::SaveNow();
	Player::instance().sessionCount = 200;
	Player::SaveNow();
	const std::string last = *Files::read(savedFile()), former = *Files::read(formerFile());

	Random random(7);
	for (int round = 0; round < 3000; ++round) {
		const bool isLastSpoilt = random.range(0, 4) > 0;
		std::string spoilt = isLastSpoilt ? last : former;
		const int at = random.range(0, static_cast<int>(spoilt.size()));
		// The damage is a file cut short, a single flipped bit, a stretch of zero bytes or a few
		// bytes missing.
		switch (random.range(0, 4)) {
		case 0:
			spoilt.resize(at);
			break;
		case 1:
			spoilt[at] ^= static_cast<char>(1 << random.range(0, 8));
			break;
		case 2:
			spoilt.replace(at, random.range(1, 5000), random.range(1, 5000), '\0');
			break;
		default:
			spoilt.erase(at, random.range(1, 50));
		}
		// Both files are written again in each round, since loading may have changed them.
		overwrite(savedFile(), isLastSpoilt ? spoilt : last);
		overwrite(formerFile(), isLastSpoilt ? former : spoilt);

		ASSERT_TRUE(loadsAgain()) << "round " << round;
		const int session = Player::instance().sessionCount;
		// With the last file whole it must be 200. A spoilt one may still give 200, if the damage
		// hit nothing that matters.
		ASSERT_TRUE(session == 200 || (isLastSpoilt && session == 100)) << "round " << round << ": " << session;
		ASSERT_TRUE(hasHero()) << "round " << round;
		// Falling back to 100 has to be told; only with 200 may the game stay silent.
		ASSERT_TRUE(told() == Outcome::Older || (!told() && session == 200)) << "round " << round;
		// Otherwise this report would still be there in the next round.
		if (told()) std::filesystem::remove(SavedGame::untoldDamage()->keptFile);
	}
}

TEST_F(SavedGameTest, OutlivesAKillAtAnyMoment) {
	startGame();
	Player::instance().tutManager.m_isTutorial = true; // so that it saves without a pause
	Player::SaveNow();
	int saved = 0;
	for (int round = 0; round < 100; ++round) {
		int progress[2];
		ASSERT_EQ(pipe(progress), 0);
		const pid_t child = fork();
		if (child == 0) {
			for (int next = saved + 1;; ++next) {
				Player::instance().sessionCount = next;
				Player::Save(next % 3 == 0);
				// Reports a number only after its save has returned, so each number that arrives
				// must be on the disk.
				if (write(progress[1], &next, sizeof next) != sizeof next) _exit(1);
			}
		}
		// While this end is open here too, the reading loop below would not come to an end.
		close(progress[1]);
		int told = 0;
		// Waits for the first save, so that the kill does not come before there is anything to
		// test.
		ASSERT_EQ(read(progress[0], &told, sizeof told), static_cast<ssize_t>(sizeof told));
		// The delay grows from 0 to about 5 milliseconds, which moves the kill to different points
		// of a save.
		usleep(static_cast<useconds_t>(round * 53));
		kill(child, SIGKILL);
		waitpid(child, nullptr, 0);
		for (int next; read(progress[0], &next, sizeof next) == sizeof next;) told = next;
		close(progress[0]);

		ASSERT_TRUE(loadsAgain());
		saved = Player::instance().sessionCount;
		// It may be more than was told, as the kill can fall between a save and its report.
		ASSERT_GE(saved, told);
	}
}

TEST_F(SavedGameTest, AKillWhileAnotherGameTakesItsPlaceLosesNeither) {
	Assets::openBuiltIn();
	startGame();
	Player::instance().sessionCount = 8;
	const std::string another = Player::instance().getSave();
	for (int round = 0; round < 50; ++round) {
		std::filesystem::remove_all(Files::dataFolder());
		begin();
		startGame();
		Player::instance().sessionCount = 7;
		Player::SaveNow();
		const pid_t child = fork();
		if (child == 0) {
			Player::CreateNewSave(another);
			// Waits for the kill, so that the child does not run on into the other tests.
			pause();
		}
		usleep(static_cast<useconds_t>(round * 401));
		kill(child, SIGKILL);
		waitpid(child, nullptr, 0);

		ASSERT_TRUE(loadsAgain());
		// Game 7 must be either among the kept ones or still in its place, wherever the exchange
		// was cut off.
		const bool isKept = std::ranges::any_of(KeptGames::all(), [](const KeptGames::Game& game) {
			return Player::deserializePlayer(game.document)->sessionCount == 7;
		});
		ASSERT_TRUE(isKept || Player::instance().sessionCount == 7) << round;
	}
}

// A save of a later version, or one that somebody changed by hand.
TEST_F(SavedGameTest, RepairsWhatNoOlderSaveReplaces) {
	startGame();
	const std::string whole = Player::instance().getSave();
	// A broken number, a value of the wrong type, entries that are no heroes, an unknown type and
	// a type with a longer name.
	const struct {
		std::string from, to;
	} changes[] = {
	    {R"("sessionCount": 0,)", R"("sessionCount": 0x,)"},
	    {R"("sessionCount": 0,)", R"("sessionCount": "many",)"},
	    {R"("catCollection": [)", R"("catCollection": [5, {"$type": "Dog"},)"},
	    {R"("ChargeBuff, Tarnwick")", R"("SuperBuff, Tarnwick")"},
	    {R"("TimedBuff, Tarnwick")", R"("Zevrin.TimedBuff, Tarnwick")"},
	};
	for (const auto& [from, to] : changes) {
		preferences().removeAll();
		preferences().set("save", changed(whole, from, to));
		preferences().set("hasSave", 1);
		preferences().flush();
		// With no former file to fall back on, the document itself has to be repaired.
		std::filesystem::remove(formerFile());
		ASSERT_TRUE(loadsAgain()) << to;
		EXPECT_TRUE(hasHero()) << to;
	}
}

TEST_F(SavedGameTest, NobodyLosesAGameWithoutBeingTold) {
	preferences().set("save", "nothing of a game");
	preferences().set("hasSave", 1);
	preferences().flush();
	std::filesystem::remove(formerFile());
	// A run of its own, as it remembers its failures.
	const pid_t run = fork();
	if (run == 0) {
		begin();
		int askedToRestart = 0;
		SavedGame::OnGivenUp.add([&] { ++askedToRestart; });
		// No restart is asked for before the fifth failure, and by the sixth it has been asked for
		// once.
		for (int failures = 0; failures < 5; ++failures) {
			EXPECT_EQ(askedToRestart, 0);
			EXPECT_FALSE(Player::isPlayerLoaded());
		}
		EXPECT_NE(Files::read(SavedGame::untoldDamage()->keptFile)->find("nothing of a game"), std::string::npos);
		EXPECT_FALSE(Player::isPlayerLoaded());
		EXPECT_EQ(askedToRestart, 1);
		// Hands the result of the checks to the parent and skips the clean-up that belongs to it.
		_exit(HasFailure());
	}
	int failed = 1;
	waitpid(run, &failed, 0);
	EXPECT_EQ(failed, 0);
	EXPECT_TRUE(loadsAgain()) << "the restart must help";
	EXPECT_EQ(told(), Outcome::Lost);

	// A broken file, one without a game and none at all, each beside a former file that is broken
	// too.
	for (const std::optional<std::string>& last : {std::optional<std::string>("{"), {"{}"}, {}}) {
		last ? Files::write(savedFile(), *last) : void(std::filesystem::remove(savedFile()));
		Files::write(formerFile(), "{");
		EXPECT_TRUE(loadsAgain());
		EXPECT_EQ(told(), Outcome::Lost) << last.value_or("no file");
	}
}

TEST_F(SavedGameTest, GoesBackToTheFormerFileWhenTheLastHoldsNoGame) {
	startGame();
	preferences().set("Language", 3);
	Player::SaveNow();
	const std::string good = *Files::read(formerFile());
	// From no file at all to a game whose garrison is empty: each is readable or absent, but none
	// holds a game.
	const std::optional<std::string> lastFiles[] = {std::nullopt,
	                                                "{}",
	                                                R"({"shopping": "milk"})",
	                                                R"({"hasSave": 1})",
	                                                R"({"hasSave": 1, "save": "{}"})",
	                                                R"({"hasSave": 1, "save": "{\"garrison\": null}"})"};
	for (const auto& last : lastFiles) {
		SCOPED_TRACE(last.value_or("no file"));
		last ? Files::write(savedFile(), *last) : void(std::filesystem::remove(savedFile()));
		Files::write(formerFile(), good);
		// The player leaves at the first screen, twice.
		for (int run = 0; run < 2; ++run) {
			begin();
			SavedGame::recover();
			preferences().set("run", run);
			// Writing turns the files over, so without recover() a document with no game could
			// push out the good one.
			preferences().flush();
		}
		ASSERT_TRUE(loadsAgain());
		EXPECT_TRUE(hasHero());
		// The settings come back along with the game.
		EXPECT_EQ(preferences().number("Language"), 3);
		EXPECT_EQ(told(), Outcome::Older);
	}
}

// With a copy of another one, or of an old state, while no game is running.
TEST_F(SavedGameTest, AGarrisonThatWasReplacedByHandIsKept) {
	Assets::openBuiltIn();
	// Each call makes a state that differs by some wood, saves it and returns the file.
	const auto stateOf = [](int wood) {
		Player::instance().garrison.add(RewardEnum::Wood, wood);
		Player::SaveNow();
		return *Files::read(savedFile());
	};
	startGame();
	const std::string old = stateOf(1);
	stateOf(1);
	begin();
	SavedGame::recover();
	Player::Load();
	stateOf(1);
	EXPECT_TRUE(KeptGames::all().empty()) << "what lies there goes on from it";

	Player another;
	another.m_startTime = DateTime(2026, 1, 1);
	KeyedValues copy;
	copy.set("hasSave", 1);
	copy.set("save", another.getSave());
	const std::string played = preferences().former().text("save");
	KeyedValues firstDialog;
	firstDialog.set("Language", 3);
	// Settings alone, or a game without heroes, do not count as played and must give way to the
	// game that was there.
	for (const KeyedValues& unplayed : {firstDialog, copy}) {
		Files::write(savedFile(), unplayed.document());
		begin();
		SavedGame::recover();
		preferences().flush();
		for (const auto& file : {savedFile(), formerFile()})
			EXPECT_TRUE(Preferences::textOf(file, "save") == played) << "nobody has begun the other one";
	}

	// With heroes it counts as begun and is accepted in place of the other.
	another.cats.addFirstHeroes();
	copy.set("save", another.getSave());
	// Another game and an older state of the same one are treated alike: what was there before is
	// kept.
	for (const std::string& put : {copy.document(), old}) {
		const std::size_t keptBefore = KeptGames::all().size();
		const std::string former = preferences().former().text("save");
		Files::write(savedFile(), put);
		begin();
		SavedGame::recover();
		ASSERT_TRUE(Player::isPlayerLoaded());
		// Two saves replace both files, so by then the former game survives only if a copy was
		// kept.
		for (int save = 0; save < 2; ++save) stateOf(1);
		ASSERT_EQ(KeptGames::all().size(), keptBefore + 1);
		EXPECT_TRUE(KeptGames::all()[0].document == former);
		EXPECT_EQ(told(), Outcome::Replaced);
	}
}

// In its lessons no more than a draft serves as its former file.
TEST_F(SavedGameTest, ABeginningThatWasReplacedByHandIsKept) {
	startGame();
	Player::SaveNow();
	const std::string played = *Files::read(savedFile());
	std::filesystem::remove_all(Files::dataFolder());
	begin();
	SavedGame::recover();
	Player::Load();
	Player::instance().cats.addFirstHeroes();
	// The second save makes the beginning the former game too, which is what can still be kept
	// once the last file is overwritten.
	for (int save = 0; save < 2; ++save) Player::SaveNow();
	const std::string begun = preferences().former().text("save");
	Files::write(savedFile(), played);
	begin();
	SavedGame::recover();
	EXPECT_EQ(told(), Outcome::Replaced);
	Player::Load();
	Player::SaveNow();
	ASSERT_EQ(KeptGames::all().size(), 1u);
	EXPECT_TRUE(KeptGames::all()[0].document == begun);
}

TEST_F(SavedGameTest, TheGameToFallBackOnIsNeverTenMinutesOld) {
	Clock::set(DateTime(2027, 3, 1, 12));
	begin();
	startGame();
	Player::instance().tutManager.m_isTutorial = true; // so that it saves without a pause
	for (int minute = 1; minute <= 120; ++minute) {
		Clock::advance(TimeSpan::fromMinutes(1));
		Player::instance().sessionCount = minute;
		Player::Save(false);
		// The count is the minute of the save, so the difference is its age: at minute 120 the
		// former game must be from minute 111 or later.
		ASSERT_GT(Player::deserializePlayer(preferences().former().text("save"))->sessionCount, minute - 10);
	}
}

TEST_F(SavedGameTest, ImpossibleValuesAreMended) {
	Assets::openBuiltIn();
	// Too low becomes 1, too high becomes 999, and a possible level stays as it is.
	const std::pair<const char*, int> levels[] = {{"-1", 1}, {"2147483647", 999}, {"12", 12}};
	for (const auto& [saved, mended] : levels) {
		Player::Load(joined(R"({"garrison": {"_gold": -5, "_level": )", saved, "}}"));
		EXPECT_EQ(Player::instance().garrison.Level(), mended);
		EXPECT_EQ(Player::instance().garrison.Gold(), 0);
		EXPECT_GT(Player::instance().garrison.expRequired(), 0);
	}

	// Both empty entries are dropped, while the buff between them stays although it names no type.
	Player::Load(R"({"m_buffManager": {"availableBuffs": [null, {"buffID": "WoodAxe"}, null]},
	    "battleEnergy": "NaN", "exchangeTime": 1e300, "m_rewardOpeningGuild": 77})");
	const Player& player = Player::instance();
	EXPECT_EQ(player.m_buffManager.getBuffList().size(), 1u);
	// A NaN in either value would make the comparison fail.
	EXPECT_EQ(player.battleEnergy + player.exchangeTime, 0);
	EXPECT_EQ(player.m_rewardOpeningGuild, Guild::NONE);
}

// Such values would index outside a list, divide by nothing, run over at the next count, or bar a feature for good.
TEST_F(SavedGameTest, TheAreasRecordsAreMended) {
	Assets::openBuiltIn();
	constexpr int most = std::numeric_limits<int>::max();
	// A path into the saved document, with the value put there and the value expected after
	// loading. The unchanged ones, such as -1 in the soul pool, show that not everything unusual
	// is mended.
	const struct {
		const char* place;
		int saved, mended;
	} cases[] = {{"/m_rewardOpeningGuild", 3, -1},
	             {"/minigameManager/availableEnergy", 6, 5},
	             {"/minigameManager/availableGems", -1, 0},
	             {"/missionManager/m_currentMaxIndex", -1, 0},
	             {"/specialMissionManager/m_currentMaxIndex", -1, 0},
	             {"/specialMissionManager/m_claimedPremiumIndex", -1, 0},
	             {"/tutManager/m_missionManager/m_currentMissions/0/m_currentAmount", most, Mend::mostCounted},
	             {"/dailyqManager/ongoingQuests/0/quest/amount", 0, 1},
	             {"/garrison/_soulPool", -1, -1},
	             {"/_stats/misc/adsWatched", most, Mend::mostCounted},
	             {"/_stats/battle/battleSceneKills/forest", -1, 0},
	             {"/_stats/events/givenTreats/0", -1, 0},
	             {"/_stats/currency/currencyInfo/Gold/gain", most, most}};
	for (const auto& [place, saved, mended] : cases) {
		const nlohmann::json::json_pointer pointer(place);
		nlohmann::json document;
		// Creates the objects and lists along the path, so the document holds this one value and
		// the rest takes its defaults.
		document[pointer] = saved;
		Player::Load(document.dump());
		EXPECT_EQ(nlohmann::json::parse(Player::instance().getSave())[pointer], mended) << place;
	}
}

TEST_F(SavedGameTest, EveryHeroHasAnIdOfItsOwn) {
	Assets::openBuiltIn();
	constexpr int most = std::numeric_limits<int>::max();
	// Among them are equal ids, a negative one, and a counter or an id at the top of the range,
	// where counting on would overflow.
	const struct {
		int counter, firstId, secondId;
	} cases[] = {{0, 0, 1}, {1, 0, 1}, {-9, 4, 2}, {most, 0, 1}, {5, 3, 3}, {most, most, most - 1}, {2, -1, 1}};
	for (const auto& [counter, firstId, secondId] : cases) {
		// The first hero is placed twice, the second not at all, and 99 belongs to nobody.
		Player::Load(joined(R"({"cats": {"activeCats": [)", firstId, ',', firstId, R"(, 99], "idCounter": )", counter,
		                    R"(, "catCollection": [{"id": )", firstId, R"(}, null, {"id": )", secondId, "}]}}"));
		CatCollection& cats = Player::instance().cats;
		const auto saved = nlohmann::json::parse(Player::instance().getSave())["cats"];
		// Multisets, so that a hero placed twice does not look like one placed once.
		std::multiset<int> heroes, placed;
		for (const auto& hero : saved["catCollection"]) heroes.insert(hero["id"].get<int>());
		for (const char* place : {"activeCats", "inactiveCats"}) {
			for (const int id : saved[place]) placed.insert(id);
		}
		EXPECT_EQ(placed, heroes) << counter;
		std::set<int> ids(heroes.begin(), heroes.end());
		for (int more = 0; more < 3; ++more) ids.insert(cats.getNewID());
		// Two heroes and three new ids make five only if none repeats. With 3 and 3 one of the
		// heroes must therefore have received another id.
		EXPECT_EQ(ids.size(), 5u) << counter;
	}
}

TEST_F(SavedGameTest, AClearedGameStaysGoneButIsKept) {
	Assets::openBuiltIn();
	startGame();
	Player::SaveNow();
	// Puts the game into both files, so clearing must also keep the former one from coming back.
	Player::SaveNow();
	Player::Clear();
	ASSERT_TRUE(loadsAgain());
	EXPECT_FALSE(hasHero());
	// Clearing was wanted and is not reported as damage.
	EXPECT_FALSE(told());
	EXPECT_NE(KeptGames::all().at(0).document.find("Žofie"), std::string::npos);
}

TEST_F(SavedGameTest, AGameThatCannotBeKeptIsNotCleared) {
	startGame();
	rlimit before{};
	getrlimit(RLIMIT_FSIZE, &before);
	// Files may grow to 100 bytes only, so writing a game fails as on a full disk. The hard limit
	// stays, or the old value could not be restored.
	const rlimit fullDisk{100, before.rlim_max};
	// The signal for exceeding the limit would end the program; ignored, it leaves an ordinary
	// write error.
	const auto handler = std::signal(SIGXFSZ, SIG_IGN);
	setrlimit(RLIMIT_FSIZE, &fullDisk);
	Player::Clear();
	setrlimit(RLIMIT_FSIZE, &before);
	std::signal(SIGXFSZ, handler);
	EXPECT_TRUE(hasHero());
}

TEST_F(SavedGameTest, OnlyAnotherGameTakesItsPlace) {
	Assets::openBuiltIn();
	startGame();
	const std::string another = Player::instance().getSave();
	Player::instance().sessionCount = 3;
	Player::SaveNow();
	// Stricter than loading one's own save: a stray 5 among the heroes is repaired there, but here
	// it is a reason to refuse, since the present game would have to give way.
	for (const std::string& answer :
	     {std::string(), std::string("<html>\n<body>Not found</body>\n</html>"),
	      std::string(R"({"error": "unknown", "field": "garrison"})"), std::string(R"({"garrison": null})"),
	      changed(another, R"("catCollection": [)", R"("catCollection": [5,)"),
	      changed(another, R"("id": 7,)", R"("id": 7x,)"), another.substr(0, another.size() / 2)}) {
		EXPECT_FALSE(Player::CreateNewSave(answer)) << answer;
		Player::Load(answer.substr(0, 1));
		EXPECT_EQ(Player::instance().sessionCount, 3);
	}
	Player::instance().sessionCount = 4;
	// Still waiting when the other game arrives. The kept copy must contain the 4, and the waiting
	// save must not write the old game afterwards.
	Player::Save(false);
	EXPECT_TRUE(Player::CreateNewSave(another));
	ASSERT_EQ(KeptGames::all().size(), 1u);
	EXPECT_EQ(Player::deserializePlayer(KeptGames::all()[0].document)->sessionCount, 4);
	play(0.2);
	Player::SaveNow();
	ASSERT_TRUE(loadsAgain());
	EXPECT_EQ(Player::instance().sessionCount, 0) << "the old game was saved over the new one";
}

TEST_F(SavedGameTest, StationsAreAsGoodAsWhatWasBought) {
	startGame();
	Player::SaveNow();
	ASSERT_TRUE(loadsAgain());
	// The save names only the bought item, so the level is derived from it: "level3" gives 2,
	// counted from 0.
	EXPECT_EQ(Player::instance().garrison.MetalLevel(), 2);
	EXPECT_EQ(Player::instance().garrison.WoodLevel(), 0);
}

TEST(ZevrinJSON, TidiesWhatPlayersType) {
	// Blanks at both ends are removed, including the wide one, and special spaces inside become
	// ordinary ones. Nothing but blanks is refused and leaves an empty text.
	const std::tuple<const char*, const char*, bool> cases[] = {{"\u3000The \"Boss\" \\o/ ", "The \"Boss\" \\o/", true},
	                                                            {"a\u00A0b\u202Fc", "a b c", true},
	                                                            {" \u00A0\t", "", false}};
	for (const auto& [typed, kept, isFine] : cases) {
		std::string text = typed;
		EXPECT_EQ(ZevrinJSON::ValidateInputString(text), isFine) << typed;
		EXPECT_EQ(text, kept);
	}
}
