/*
 * Loads a board from a written save and applies two boosts to it, gold and event rewards. Both may
 * raise only quests that still wait, and calling the event boost again must not pile it up beyond
 * its limit.
 */
#include "events/ZevrinEventManager.h"
#include "tests/GameTest.h"

namespace {
// The order is base, boost and sub amount, so 4+8+0 means four authored and eight added by a
// boost.
std::string amounts(const Reward& reward) {
	return joined(reward.amount, "+", reward.boostAmount, "+", reward.subAmount);
}
} // namespace

TEST_F(GameTest, QuestsThatWaitBringMoreWithBoosts) {
	Player::Load(R"({"tutManager": {"m_isTutorial": false}, "QuestM": {"m_questBoardInfo": {"questsSlots": [
		{"typeID": "a", "m_rewards": [{"Type": 5, "amount": 10}, {"Type": 20, "amount": 4}, {"Type": 64, "amount": 1}]},
		{"typeID": "b", "currenState": 1, "m_rewards": [{"Type": 5, "amount": 10}, {"Type": 20, "amount": 4}]}]}}})");
	// The day has to lie within an event, because the name of the current one is the key for the
	// bonus below.
	Clock::set(DateTime(2026, 12, 10));
	Player& player = Player::instance();
	const auto& slots = player.QuestM.getQuestBoardInfo()->getQuestSlots();
	const auto& waiting = slots[0]->m_rewards;

	player.QuestM.addDoubleGoldExpBuff();
	EXPECT_EQ(amounts(waiting[0]), "10+0+10");
	player.QuestM.addEventRewards();
	EXPECT_EQ(amounts(waiting[1]), "4+0+0");
	// A bonus of 5 would bring more than the limit allows, so 4 grows by 8 to 12 and no further.
	player.m_eventIAPCatBuffs[ZevrinEventManager::GetCurrentEvent()->name()] = 5;
	player.QuestM.addEventRewards();
	EXPECT_EQ(amounts(waiting[1]), "4+8+0") << "three times as much at most";
	EXPECT_EQ(amounts(waiting[2]), "1+0+0") << "gifts come one at a time";
	EXPECT_EQ(amounts(slots[1]->m_rewards[0]), "10+0+0") << "it runs already";
	EXPECT_EQ(amounts(slots[1]->m_rewards[1]), "4+0+0");
}
