/*
 * Fills the picture and the number from a reward. A cost is wrapped in a reward to go the same
 * way, and gets its colour afterwards.
 */
#include "frame/widgets/LevelupRewardImage.h"

#include "core/ZevUtil.h"
#include "core/rewards/Reward.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"

LISTED(LevelupRewardImage)

void LevelupRewardImage::show(const Reward& reward) {
	m_image->setSprite(SpriteManager::instance().getReward(reward.Type));
	// The cast drops fractions: 2.9 is shown as 2.
	m_amount->setText(ZevUtil::displayNumber(static_cast<int>(reward.amount)));
}

void LevelupRewardImage::showCost(RewardEnum kind, int amount) {
	show(Reward(static_cast<float>(amount), kind));
	// Having exactly the price counts as enough.
	m_amount->setColor(ColorManager::priceColor(ZevUtil::getRewardMaterial(kind) >= amount));
}
