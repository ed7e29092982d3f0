#pragma once

#include "rewards/GiftBox.h"
#include "shop/outfits/OutfitBoxDraw.h"

class GuildLeaderOutfitBoxDisplayCase;

// The box with the part that was drawn: the picture of its kind, and then the player's cat wearing it.
class PopupPurchaseCompleteGuildLeaderOutfitBox : public GiftBox {
public:
	using Window::Show;
	void Show(const OutfitBoxDraw& draw);

private:
	bool tryOn() override;
	void Close() override;

	Ref<GuildLeaderOutfitBoxDisplayCase> m_outfitBoxCatDisplayCase;
	OutfitBoxDraw m_draw;

	FIELDS(PopupPurchaseCompleteGuildLeaderOutfitBox, m_outfitBoxCatDisplayCase)
};
