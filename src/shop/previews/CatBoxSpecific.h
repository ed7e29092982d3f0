#pragma once

#include "shop/purchase/ItemPreview.h"

class CatBoxCatGenerator;

// The hero that an item brings, or who wears the look that it sells.
class CatBoxSpecific : public ItemPreview {
public:
	void show(const ShopItem& item) override;

private:
	Ref<CatBoxCatGenerator> m_figure;
	Ref<Object> m_newMark;  // on a hero that the player has never had
	Ref<Object> m_rankNote; // that the picture is ahead of the hero; unset where it isn't

	FIELDS(CatBoxSpecific, m_figure, m_newMark, m_rankNote)
};
