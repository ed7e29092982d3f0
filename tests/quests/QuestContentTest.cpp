/*
 * Holds the authored quests against limits that a player will meet, by drawing boards and single
 * quests and by starting some with real heroes. The first two tests go through the board and a
 * quest plan, the next two walk over the quest assets, and the last draws straight from the type
 * database. Settings are shared between tests, so a test that changes them has to put them back.
 */
#include "core/rewards/RewardManager.h"
#include "quests/QuestSettings.h"
#include "quests/QuestTypeDatabase.h"
#include "quests/ReputationQuestType.h"
#include "tests/quests/QuestTest.h"

namespace {
using QuestContentTest = QuestTest;
}

TEST_F(QuestContentTest, EveryLevelFillsTheLargestBoardWithoutRepeatsWhileOthersRun) {
	for (int level = 1; level <= 10; ++level) {
		const int running = level == 10 ? 12 : 4;
		// The largest board plus the quests that run beside it, twelve at level 10 and four below.
		// The set of names drops repeats, so it reaches this size only if no two slots share a
		// name.
		const int size = QuestSettings::instance().MaxQuestAmount.back() + running;
		Player::Load("{}");
		quests().m_minPreferredQuestLevel = quests().m_maxPreferredQuestLevel = level;
		board().createNewQuests(size);
		std::set<std::string> names;
		for (const auto& slot : board().getQuestSlots()) {
			const QuestType& quest = *slot->type();
			names.insert(quest.typeName);
			EXPECT_EQ(quest.level, level);
			EXPECT_EQ(std::ssize(slot->m_skills), quest.skillAmount);
			EXPECT_LE(quest.skillAmount, 2 * quest.slots) << quest.getID() << " asks more than a party can know";
			for (const std::string& skill : slot->m_skills)
				EXPECT_LE(std::ranges::count(slot->m_skills, skill), quest.slots) << quest.getID();
		}
		EXPECT_EQ(std::ssize(names), size) << "level " << level;
	}
}

TEST_F(QuestContentTest, TheFirstThreeHeroesCanStartAndWinTheFirstLevels) {
	const std::vector heroes{hire("knight_common"), hire("archer_common"), hire("mage_common")};
	for (const Ref<QuestType>& type : Assets::all<QuestType>("quests/QuestTypes")) {
		if (type->level > 3) continue;
		QuestSlot& slot = offer(type->getID());
		slot.m_skills.assign(slot.m_skills.size(), "music"); // the worst draw: none of them plays
		QuestPlan plan(slot);
		for (int seat = 0; seat < type->slots; ++seat) {
			heroes[seat]->setLevel(type->level);
			plan.place(seat, heroes[seat]);
		}
		const Ref<Quest> quest = plan.start();
		ASSERT_TRUE(quest) << type->getID();
		EXPECT_GE(quest->succesRate, 80) << type->getID();
		// Frees the three heroes; while they are busy the next plan couldn't start with them.
		player().tasks.FinishTask(*quest);
	}
}

TEST_F(QuestContentTest, NobodyComesHomeUnpaid) {
	for (const Ref<QuestType>& type : Assets::all<QuestType>("quests")) {
		EXPECT_GT(RewardManager::CalcGold(*type), 0) << type->getID();
		EXPECT_GT(RewardManager::CalcExperience(*type), 0) << type->getID();
	}
}

TEST_F(QuestContentTest, TheSmallestStoresHoldWhatAnyQuestCosts) {
	for (const Ref<QuestType>& type : Assets::all<QuestType>("quests")) {
		for (const QuestMaterial& material : type->m_materialCost)
			EXPECT_LE(material.cost, garrison().capacity(material.m_material)) << type->getID();
	}
}

TEST_F(QuestContentTest, BossesAndGuildsOnlyTurnUpForThoseWhoHaveComeFar) {
	// A reference into the shared settings, so the fixed chance would last into later tests. The
	// checks below are EXPECTs, which go on after a failure, so the last line still restores the
	// authored value.
	float& bossChance = Assets::find<QuestSettings>("QuestSettings")->bossBattleChance;
	const float authored = std::exchange(bossChance, 0.05f);
	std::set<int> bossLevels;
	std::set<Guild> guilds;
	const auto draw = [&](int min, int max, int times) {
		for (; times > 0; --times) {
			const Ref<QuestType> quest = QuestTypeDatabase::getNewQuestType({}, min, max);
			if (quest->isBoss()) bossLevels.insert(quest->level);
			if (const auto favour = quest.as<ReputationQuestType>()) guilds.insert(favour->m_guild);
		}
	};
	// Each condition is tried alone: high quests for a new garrison, then low quests for one of
	// level 20. Neither may bring a boss or a guild.
	draw(6, 10, 300);
	while (garrison().Level() < 20) garrison().setExp(static_cast<int>(garrison().expRequired()));
	draw(1, 5, 300);
	EXPECT_TRUE(bossLevels.empty() && guilds.empty());

	player().m_repQuestMultiChance = 10;
	draw(6, 10, 1);
	EXPECT_EQ(guilds.size(), 1u) << "after so many changes of the board a guild is sure to ask";
	EXPECT_EQ(player().m_repQuestMultiChance, 1);
	draw(6, 10, 500);
	EXPECT_FALSE(bossLevels.empty());
	EXPECT_EQ(guilds.size(), 3u);
	bossChance = authored;
}
