#include "shop/outfits/OutfitBoxRewardImage.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"

LISTED(OutfitBoxRewardImage)

void OutfitBoxRewardImage::Setup(const GarrisonSettings::BoxOutfit& outfit) {
	checkMark->setActive(Player::instance().garrison.hasUnlockedBoxOutfit(outfit.id));
	const auto* part = PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(outfit.id, outfit.partType);
	if (part) m_display->show(*part, outfit.partType);
}
