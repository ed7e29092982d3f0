#include "shop/outfits/PopupPurchaseCompleteGuildLeaderOutfitBox.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "shop/ads/AdsController.h"
#include "shop/outfits/GuildLeaderOutfitBoxDisplayCase.h"

LISTED(PopupPurchaseCompleteGuildLeaderOutfitBox)

void PopupPurchaseCompleteGuildLeaderOutfitBox::Show(const OutfitBoxDraw& draw) {
	Window::Show();
	m_draw = draw;
}

Task PopupPurchaseCompleteGuildLeaderOutfitBox::tryOn() {
	co_await until([this] { return m_outfitBoxCatDisplayCase->object()->shown(); });
	const auto& [id, kind, tickets] = m_draw.outfit;
	if (const auto* part = PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(id, kind))
		m_outfitBoxCatDisplayCase->show(*part, kind);
	if (m_draw.duplicateReward) m_outfitBoxCatDisplayCase->SetDuplicateReward(*m_draw.duplicateReward);
}

void PopupPurchaseCompleteGuildLeaderOutfitBox::Close() {
	vanish();
	// Nothing comes between this box and the next.
	if (Player::instance().garrison.OutfitBoxShards() == 0) AdsController::ShowInterstitial("outfitbox");
}
