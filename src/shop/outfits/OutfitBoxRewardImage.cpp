#include "shop/outfits/OutfitBoxRewardImage.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"

LISTED(OutfitBoxRewardImage)

void OutfitBoxRewardImage::Setup(const GarrisonSettings::BoxOutfit& outfit) {
	const SpriteManager& sprites = SpriteManager::instance();
	const bool hasUnlocked = Player::instance().garrison.hasUnlockedBoxOutfit(outfit.id);
	checkMark->setActive(hasUnlocked);
	buttonImage->setSprite(sprites.getReward(ZevUtil::getPlayerPartTypeSpriteString(outfit.partType)));
	buttonImage->setMaterial(sprites.greyUnless(hasUnlocked));
	const auto* part = PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(outfit.id, outfit.partType);
	if (!part) return;
	m_name->setText(ReadXML::getString(part->name));
	m_colorDot->setColor(ColorManager::instance().GetColor(joined("part_", part->color)));
}
