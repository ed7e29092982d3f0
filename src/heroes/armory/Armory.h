#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CatData;
class CatOutfit;
class CatType;
class LookDisplay;
class ShopItem;

// The looks of one of the player's heroes, side by side. The one in the middle can be put on, or says how it is had.
class Armory : public Window {
public:
	using Window::Show;
	void Show(int catID);
	void Show(Ref<CatData> hero);

	// To the look on the right, or on the left.
	void ChangeIndex(bool raise);
	// Puts on the look in the middle.
	void ConfirmButton();
	void BuyButton();
	// Shows the ultimate that the hero has in the look in the middle.
	void PreviewUltimate();
	// Shows what can be done with the look in the middle, as things are now.
	void CheckCurrentSelection();

private:
	Ref<CatType> heroType() const;
	bool isAboveRank(const CatOutfit& look) const;
	bool canWear(const CatOutfit& look) const;
	bool isNew(int first, int end) const;

	void UpdateCats();
	void place(LookDisplay& frame, int index);
	void showPrice(const ShopItem& item);
	std::string advice(const CatOutfit& look) const;

	Ref<LookDisplay> m_boxLeft, m_boxMid, m_boxRight;
	Ref<Object> m_promptLeft, m_promptRight, m_confirmPrompt; // marks of new looks
	Ref<Object> m_confirmButton, m_checkmark, m_buyButton, m_buyGemIcon;
	Ref<Label> m_catName, m_buyText, m_adviceText;
	Ref<Sound> m_clickSound, m_dressSound;

	Ref<CatData> m_catData;
	std::vector<Ref<CatOutfit>> m_outfits;
	int m_currIndex = 0;

	FIELDS(Armory, m_boxLeft, m_boxMid, m_boxRight, m_promptLeft, m_promptRight, m_confirmPrompt, m_confirmButton,
	       m_checkmark, m_buyButton, m_buyGemIcon, m_catName, m_buyText, m_adviceText, m_clickSound, m_dressSound)
	OPERATIONS(Armory, ChangeIndex, ConfirmButton, BuyButton, PreviewUltimate)
};
