/*
 * Keeps the draw and puts the icon of its kind into the box. tryOn later passes the kept draw to
 * the display case, and closing asks for an interstitial.
 */
#include "shop/outfits/PopupPurchaseCompleteGuildLeaderOutfitBox.h"

#include "shop/ads/AdsController.h"
#include "shop/outfits/GuildLeaderOutfitBoxDisplayCase.h"

LISTED(PopupPurchaseCompleteGuildLeaderOutfitBox)

void PopupPurchaseCompleteGuildLeaderOutfitBox::Show(const OutfitBoxDraw& draw) {
	// Stored before put, so that tryOn can't find an earlier draw.
	m_draw = draw;
	put(iconOf(draw.outfit.partType));
}

bool PopupPurchaseCompleteGuildLeaderOutfitBox::tryOn() {
	m_outfitBoxCatDisplayCase->show(m_draw.outfit.id, m_draw.outfit.partType, m_draw.duplicateReward);
	return true;
}

void PopupPurchaseCompleteGuildLeaderOutfitBox::Close() {
	vanish();
	AdsController::ShowInterstitial("outfitbox");
}
