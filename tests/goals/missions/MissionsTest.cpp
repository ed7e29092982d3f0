#include "app/startup/MissionControllers.h"
#include "battle/BattleEnemy.h"
#include "battle/BattleItemsManager.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "goals/missions/MissionManagerIngame.h"
#include "goals/missions/MissionSettings.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "quests/StoryQuestType.h"
#include "quests/results/QuestClaim.h"
#include "tests/GameTest.h"
#include "tests/quests/StartChapter.h"

namespace {
class Missions : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		load("{}");
		MissionControllers::instance().followPlayer();
		MissionManagerIngame::addHallListenersOfAll();
	}
	void TearDown() override {
		World::clear();
		GameTest::TearDown();
	}

	static void load(const std::string& record) {
		Player::Load(joined(R"({"tutManager": {"m_isTutorial": false}, "missionManager": )", record, "}"));
	}
	static MissionManager& record() { return Player::instance().missionManager; }
	static std::vector<int> ids() {
		std::vector<int> ids;
		for (const auto& mission : record().getCurrentMissions()) ids.push_back(mission->m_id);
		return ids;
	}
	static void claim(int id) {
		MissionManagerIngame::instance().destroyMission(id, false);
		MissionManagerIngame::instance().addMissions();
	}
	// Puts the first mission with this text into a slot of a new game.
	static int begin(const std::string& text) {
		const auto& missions = MissionSettings::instance().m_missions;
		const int id = std::ranges::find(missions, "mission_" + text, &MissionBase::m_description)->m_id;
		load(joined(R"({"m_currentMaxIndex": )", id, "}"));
		return id;
	}
};

GarrsionData& treasury() { return Player::instance().garrison; }
Ref<CatData> recruit(const char* type) { return Player::instance().cats.GenerateNewCat(type); }
} // namespace

TEST_F(Missions, TheListIsSound) {
	if (!Assets::bundle("loc_eng")) Assets::openDelivered();
	for (const auto& sheet : Assets::all<TextFile>("text/ENG")) ReadXML::LoadOneXMLFile(*sheet);
	const MissionSettings& settings = MissionSettings::instance();
	for (int id = 0; const MissionBase& mission : settings.m_missions) {
		EXPECT_EQ(mission.m_id, id++);
		EXPECT_TRUE(ReadXML::has({"Game", mission.m_description})) << mission.m_description;
	}
	for (const int id : settings.m_repeatableMissionIds)
		EXPECT_NE(settings.m_missions.at(id).m_type, MissionType::Upgrade);
}

TEST_F(Missions, SlotsFillInOrderAndThenRepeat) {
	claim(1);
	EXPECT_EQ(ids(), (std::vector{0, 2, 3}));
	for (std::size_t claims = 0; claims < MissionSettings::instance().m_missions.size() + 40; ++claims) {
		claim(ids().front());
		const std::vector<int> current = ids();
		ASSERT_EQ(std::set(current.begin(), current.end()).size(), 3u);
	}
	EXPECT_TRUE(record().isUsingRepeatingMissions());
	EXPECT_GE(ids().front(), 10000);
}

TEST_F(Missions, NoneRepeatsWhileItStillWaitsToBeDone) {
	const MissionSettings& settings = MissionSettings::instance();
	const int waiting = settings.m_repeatableMissionIds.front();
	load(joined(R"({"m_currentMaxIndex": )", settings.m_missions.size(), R"(, "m_currentMissions": [{"m_id": )",
	            waiting, "}]}"));
	for (int claims = 0; claims < 100; ++claims) {
		ASSERT_EQ(ids().front(), waiting);
		ASSERT_EQ(std::ranges::count(ids(), waiting + MissionManager::repeatingIdOffset), 0);
		claim(ids().back());
	}
}

TEST_F(Missions, ASkipWhileTheClockWasYearsAheadHoldsTheNextOneBackForADay) {
	Clock::set(DateTime(2036, 3, 4, 12));
	record().destroyMission(ids().front(), true);
	Clock::set(DateTime(2026, 3, 4, 12));
	Player::Load(Player::instance().getSave());
	EXPECT_FALSE(record().canSkip());
	Clock::set(DateTime(2026, 3, 5, 12));
	EXPECT_TRUE(record().canSkip());
}

TEST_F(Missions, EachCountsItsOwnKindOnly) {
	const struct {
		const char* mission;
		void (*happens)();
		int amount;
	} cases[] = {
	    {"gold", [] { treasury().setGold(300), treasury().setGold(100), treasury().setGems(5); }, 300},
	    {"spend", [] { treasury().setGold(300), treasury().setGold(100); }, 200},
	    {"wood", [] { treasury().add(RewardEnum::Wood, 5000); }, 5000},
	    {"level", [] { treasury().setExp(20); }, 2},
	    {"fortress", [] { treasury().setSleepHallLevel(1), treasury().setQuestBoardLevel(1); }, 2},
	    {"forge", [] { treasury().setMetalLevel(1), treasury().setWoodLevel(1); }, 2},
	    {"zen", [] { treasury().setZenExp(100000), treasury().setZenExp(100001); }, 2},
	    {"recruit_rare", [] { recruit("knight_common"), recruit("hazel_common"); }, 1},
	    {"hero_level", [] { recruit("mage_common 6"), treasury().OnUpgraded(MissionBase::UpgradeType::CatLevelUp); },
	     6},
	    {"rank", [] { recruit("mage_rare"), UpgradeCatPopup::OnCatEvolved(CatSettings::Rank::Rare); }, 3},
	    {"story", [] { Player::instance().QuestM.questComplete(Player::instance().QuestM.getCurrentStoryQuest()); }, 1},
	    {"errands", [] { Player::instance().QuestM.questComplete(Player::instance().QuestM.getCurrentStoryQuest()); },
	     0},
	    {"bears",
	     [] {
		     BattleEnemy::OnEnemyDead(EnemyPrefab::Bear_Black, ""), BattleEnemy::OnEnemyDead(EnemyPrefab::Boar_Red, "");
	     },
	     1},
	    {"potions", [] { BattleItemsManager::onBattleItemUsed(AlchemyCraftables::AutoTap_Battle); }, 1},
	    {"boosts",
	     [] {
		     for (const auto boost : {AlchemyCraftables::Speed_Potion, AlchemyCraftables::Gold_Shovel})
			     RewardManager::OnBuffUsed(boost);
	     },
	     1},
	    {"daily", [] { DailyQuestManager::onDailyQuestComplete("dailyquest"); }, 1},
	};
	for (const auto& [mission, happens, amount] : cases) {
		const int id = begin(mission); // each time another player, to whom the controller must listen once
		happens();
		EXPECT_EQ(record().getMission(id)->m_currentAmount, amount) << mission;
	}
}

TEST_F(Missions, AHeroWhoLeavesTakesNoProgressAlong) {
	const int id = begin("hero_level");
	const int hero = recruit("mage_common 6")->id;
	treasury().OnUpgraded(MissionBase::UpgradeType::CatLevelUp);
	Player::instance().cats.removeCat(hero);
	recruit("knight_common 2");
	treasury().OnUpgraded(MissionBase::UpgradeType::CatLevelUp);
	EXPECT_TRUE(record().isMissionComplete(id));
}

TEST_F(Missions, NoMissionWaitsForAChapterThatIsNotThere) {
	const int id = begin("story");
	Player::instance().cats.addFirstHeroes();
	QuestManager& quests = Player::instance().QuestM;
	const int last = static_cast<int>(Assets::all<StoryQuestType>().size());
	for (const int chapter : {1, last}) {
		quests.SetStoryIndex(chapter);
		quests.startStoryQuest();
		QuestClaim::claim(*startChapter(*quests.getCurrentStoryQuest()), false);
		EXPECT_EQ(record().isMissionComplete(id), chapter == last);
	}
}

TEST_F(Missions, UnknownOnesAreDroppedFromASaveAndWrongIdsMended) {
	load(
	    R"({"m_currentMaxIndex": 5, "m_currentMissions": [{"m_id": -3}, {"m_id": 9999}, {"m_id": 10007, "m_isRepeating": true},
		{"m_id": 77, "m_isRepeating": true, "m_originalMissionId": 3}]})");
	EXPECT_EQ(ids(), (std::vector{10003, 5, 6}));
	treasury().setGold(2000);
	EXPECT_TRUE(record().isMissionComplete(10003));
	EXPECT_TRUE(Player::instance().notifManager.AnyMissionFinished());
}
