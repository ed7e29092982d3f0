/*
 * Has the base class show the part, and adds the reward for a duplicate if there is one.
 */
#include "shop/outfits/GuildLeaderOutfitBoxDisplayCase.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevUtil.h"
#include "frame/display/SpriteManager.h"

LISTED(GuildLeaderOutfitBoxDisplayCase)

void GuildLeaderOutfitBoxDisplayCase::show(const std::string& unlockableId, CustomizePart kind,
                                           const std::optional<Reward>& duplicateReward) {
	const auto* part = PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(unlockableId, kind);
	// An id that matches no part leaves the base display untouched, but the duplicate's reward is
	// still shown or hidden.
	if (part) PlayerCatPartDisplayCase::show(*part, kind);
	m_duplicateHolderObject->setActive(duplicateReward.has_value());
	if (!duplicateReward) return;
	m_rewardImage->setSprite(SpriteManager::instance().getReward(duplicateReward->Type));
	// The cast drops a fraction: 50.5 is written as 50, after a bold plus.
	m_rewardAmountText->setText(joined("<b>+</b>", ZevUtil::displayNumber(static_cast<int>(duplicateReward->amount))));
}
