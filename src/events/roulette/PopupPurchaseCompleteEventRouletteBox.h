#pragma once

#include "events/roulette/RoulettePrize.h"
#include "rewards/GiftBox.h"

class GuildLeaderOutfitBoxDisplayCase;
class HeroCatOutfitDisplayCase;

// The box with the roulette's prize, which is the player's by the time it appears. A hero has another box to step out
// of.
class PopupPurchaseCompleteEventRouletteBox : public GiftBox {
public:
	// Claims the prize that waits, if one does, and shows it in a new box.
	static void claimAndShow();

private:
	using Window::Show;
	void Show(const RoulettePrize::Claimed& claimed);
	bool tryOn() override;
	void Close() override;

	Ref<GuildLeaderOutfitBoxDisplayCase> m_playerPartDisplayCase;
	Ref<HeroCatOutfitDisplayCase> m_heroOutfitDisplayCase;
	RoulettePrize::Claimed m_claimed;

	FIELDS(PopupPurchaseCompleteEventRouletteBox, m_playerPartDisplayCase, m_heroOutfitDisplayCase)
};
