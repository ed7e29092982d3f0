/*
 * Fills a row with one picture for each outfit in the settings. A tap opens the avatar window on
 * that part and tells it whether the player still lacks it.
 */
#include "shop/outfits/OutfitBoxInfo.h"

#include "avatar/profile/PlayerCatPopup.h"
#include "core/Player.h"
#include "frame/widgets/RowList.h"
#include "shop/outfits/OutfitBoxRewardImage.h"

LISTED(OutfitBoxInfo)

void OutfitBoxInfo::Show() {
	Window::Show();
	m_rewardImages->show<OutfitBoxRewardImage>(GarrisonSettings::instance().m_boxOutfits, &OutfitBoxRewardImage::Setup,
	                                           {this, &OutfitBoxInfo::preview});
}

void OutfitBoxInfo::preview(GarrisonSettings::BoxOutfit outfit) {
	const bool isLocked = !Player::instance().garrison.hasUnlockedBoxOutfit(outfit.id);
	lazy<PlayerCatPopup>()->ShowFromUnlockableId(outfit.partType, outfit.id, isLocked);
}
