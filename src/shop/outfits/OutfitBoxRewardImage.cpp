/*
 * Sets a tile by whether the garrison has unlocked its outfit. The picture is found by part type,
 * so two outfits of the same kind look alike.
 */
#include "shop/outfits/OutfitBoxRewardImage.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/display/SpriteManager.h"

LISTED(OutfitBoxRewardImage)

void OutfitBoxRewardImage::Setup(const GarrisonSettings::BoxOutfit& outfit) {
	const bool hasUnlocked = Player::instance().garrison.hasUnlockedBoxOutfit(outfit.id);
	checkMark->setActive(hasUnlocked);
	buttonImage->setSprite(Assets::find<Sprite>(ZevUtil::getPlayerPartTypeSpriteString(outfit.partType)));
	buttonImage->setMaterial(SpriteManager::instance().greyUnless(hasUnlocked));
}
