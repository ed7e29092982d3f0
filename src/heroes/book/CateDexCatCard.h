#pragma once

#include "heroes/book/BookEntry.h"
#include "heroes/view/CatCard.h"

// A hero's card in the book: in colour once the player has met it, until then faded and nameless.
class CateDexCatCard : public CatCard {
public:
	// With the mark of a new hero, and the price of one that is for sale.
	void show(const BookEntry& entry);

	void buyButtonClicked();

	using CatCard::setCat;
	void setCat(Ref<CatType> type) override;
	void setHiddenCat(Ref<CatType> type);

private:
	void draw(Ref<CatType> type, bool isHidden);

	Ref<Object> notification, buyButton;
	Ref<Label> m_priceText;
	Ref<Material> fadedMaterial;
	std::vector<Ref<Image>> m_grayImages; // lose their colour on a hidden card, as skills and trait do

	BookEntry m_entry;

	FIELDS(CateDexCatCard, notification, buyButton, m_priceText, fadedMaterial, m_grayImages)
	OPERATIONS(CateDexCatCard, buyButtonClicked)
};
