#pragma once

#include "rewards/GiftBox.h"
#include "shop/outfits/OutfitBoxDraw.h"

class GuildLeaderOutfitBoxDisplayCase;

// The box out of which the player's cat jumps, wearing the part that was drawn.
class PopupPurchaseCompleteGuildLeaderOutfitBox : public GiftBox {
public:
	using Window::Show;
	void Show(const OutfitBoxDraw& draw);

private:
	void open() override { start(tryOn()); }
	void Close() override;
	Task tryOn();

	Ref<GuildLeaderOutfitBoxDisplayCase> m_outfitBoxCatDisplayCase;
	OutfitBoxDraw m_draw;

	FIELDS(PopupPurchaseCompleteGuildLeaderOutfitBox, m_outfitBoxCatDisplayCase)
};
