/*
 * Works out what a returned quest is worth and pays it. claim copies what it needs out of the
 * quest before FinishTask, then moves the story on, and only then gives the rewards and trains the
 * party, so that nothing after the finish reads the quest itself.
 */
#include "quests/results/QuestClaim.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "core/save/OneSave.h"
#include "heroes/IceboxLimit.h"
#include "quests/QuestType.h"
#include "quests/tasks/Quest.h"
#include "services/GameAnalyticsManager.h"

float QuestClaim::share(const Quest& quest) { return quest.hasWon ? 1 : 0.25f; }

// Takes the full amount, before any share for a loss. A quest without gold gives 0.
int QuestClaim::gold(const Quest& quest) {
	const auto gold = std::ranges::find(quest.m_rewards, RewardEnum::Gold, &Reward::Type);
	return gold == quest.m_rewards.end() ? 0 : static_cast<int>(gold->getFullAmount());
}

void QuestClaim::claim(Quest& quest, bool withBonusRoll) {
	const OneSave save; // an ad may follow, which lets no save wait
	Player& player = Player::instance();
	const Ref<QuestType> type = quest.type();
	const std::vector<int> party = quest.catIds;
	const bool hasWon = quest.hasWon;
	std::vector<Reward> rewards = quest.getAvailableRewards();
	for (Reward& reward : rewards) reward = reward.part(share(quest));

	// With 100 gold the roll adds 200, and the usual reward below brings the other 100. This reads
	// the quest, so it must come before FinishTask.
	if (withBonusRoll) player.garrison.add(RewardEnum::Gold, 2 * gold(quest));
	player.tasks.FinishTask(quest);
	if (hasWon && type->isStory()) {
		player.QuestM.incrementStoryIndex(type);
		player.QuestM.startNextQuest(type);
	}
	player.QuestM.questComplete(type); // once the last chapter is won, no mission waits for another one
	for (const Reward& reward : rewards) give(reward);
	train(party, rewards);
	player.dailyqManager.RegisterDailyQuestChange(DailyQuestType::CompleteQuests, 1);
	player.QuestM.scheduleNotification();
}

void QuestClaim::give(const Reward& reward) {
	if (reward.Type == RewardEnum::SpecialCat) {
		Log::debug("RewardPopup TRY GIVE EXTRA SLOOT!");
		// The room must be there before giveReward brings the hero.
		IceboxLimit().makeRoomForGift();
	}
	RewardManager::giveReward(reward);
	RewardManager::checkExtra(reward);
	// Neither the tutorial's rewards nor experience are reported as resource events.
	if (Player::instance().tutManager.m_isTutorial || reward.Type == RewardEnum::Experience) return;
	const std::string kind = enumText(reward.Type);
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Source, kind,
	                                       std::trunc(reward.getFullAmount()), "reward", "quest-" + kind);
}

// The garrison gets all experience, the heroes only the quest's own, which comes first.
void QuestClaim::train(const std::vector<int>& party, const std::vector<Reward>& rewards) {
	// The amounts have been through part already, so the share of a lost quest must not be applied
	// here again.
	const auto experience = std::ranges::find(rewards, RewardEnum::Experience, &Reward::Type);
	if (experience == rewards.end()) return;
	for (const int id : party) {
		if (const Ref<CatData> hero = Player::instance().cats.getCat(id))
			hero->setExp(hero->Exp() + static_cast<int>(experience->getFullAmount()));
	}
}
