#pragma once

#include "core/rewards/Reward.h"
#include "engine/interface/Button.h"
#include "frame/screens/Window.h"
#include "heroes/roster/IceboxCatCard.h"

class CatType;
class ErrorTooltip;
class SecondTap;

// Dismisses one of the player's heroes for embers of its colour, or says why the hero has to stay.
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
	void showGift(const CatType& hero);

	Ref<IceboxCatCard> catCard;
	Ref<Label> m_aboutText, m_text;
	Ref<Image> m_image;
	Ref<Button> m_sellButton;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<SecondTap> m_secondTap;
	std::array<int, 3> matCost{}; // by grade
	Ref<Sound> acceptSound;

	int catID = -1;
	Reward m_gift;
	bool m_isSold = false;

	FIELDS(SellCatPopup, catCard, m_aboutText, m_text, m_image, m_sellButton, m_errorTooltip, m_secondTap, matCost,
	       acceptSound)
	OPERATIONS(SellCatPopup, trySell)
};
