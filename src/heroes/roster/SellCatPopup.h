#pragma once

#include "core/rewards/RewardEnum.h"
#include "frame/screens/Window.h"
#include "heroes/roster/IceboxCatCard.h"

class ErrorTooltip;
class SecondTap;

// Dismisses one of the player's heroes for embers of its colour, or says why it has to stay.
class SellCatPopup : public Window {
public:
	// Whether the hero was sold.
	Event<bool> OnPopupClosed;

	using Window::Show;
	void Show(int id);
	void Hide() override;
	void trySell();

private:
	void SellCat();

	Ref<IceboxCatCard> catCard;
	Ref<Label> m_text;
	Ref<Image> m_image;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<SecondTap> m_secondTap;
	std::array<int, 2> matCost{}; // for a common or rare hero, and for a mythic one
	Ref<Sound> acceptSound;

	int catID = -1;
	int actualCost = 0;
	RewardEnum m_soulType = RewardEnum::SoulRed;
	bool m_isSold = false;

	FIELDS(SellCatPopup, catCard, m_text, m_image, m_errorTooltip, m_secondTap, matCost, acceptSound)
	OPERATIONS(SellCatPopup, trySell)
};
