#include "shop/outfits/GuildLeaderOutfitBoxDisplayCase.h"

#include "frame/display/SpriteManager.h"

LISTED(GuildLeaderOutfitBoxDisplayCase)

void GuildLeaderOutfitBoxDisplayCase::SetDuplicateReward(const Reward& reward) {
	m_duplicateHolderObject->setActive(true);
	m_rewardImage->setSprite(SpriteManager::instance().getReward(reward.Type));
	m_rewardAmountText->setText(joined("<b>+</b>", static_cast<int>(reward.amount)));
}
