/*
 * Shows a lost quest's chance and an icon for each reward that it withheld.
 */
#include "quests/results/RetryQuestPopup.h"

#include "engine/interface/Image.h"
#include "frame/display/SpriteManager.h"
#include "quests/tasks/Quest.h"

LISTED(RetryQuestPopup)

void RetryQuestPopup::Show(const Quest& lost, Action<> retry) {
	offer(std::move(retry));
	m_successChance->setText(joined(lost.succesRate, "%"));
	// Filtering a copy leaves the quest's own list whole for the second try.
	std::vector<Reward> withheld = lost.m_rewards;
	std::erase_if(withheld, [](const Reward& reward) { return reward.available; });
	m_rewardHolder->show<Image>(withheld, [](Image& icon, const Reward& reward) {
		icon.setSprite(SpriteManager::instance().getReward(reward.Type));
	});
}
