#pragma once

#include "engine/interface/Label.h"
#include "shop/ShopItem.h"

class RowList;

// A large card for something that costs money: its picture, what comes with it, and the store's price.
class GeneralPack : public Component {
public:
	// What the player has already says so in place of its price.
	void show(Ref<ShopItem> item);

private:
	void showLook(const ShopItem& item);

	Ref<Label> m_title, m_about, m_priceText;
	Ref<Object> m_imageHolder;
	Ref<RowList> m_gifts;
	Ref<Object> m_buy, m_owned;

	Ref<ShopItem> m_item;
	Ref<Object> m_preview;

	FIELDS(GeneralPack, m_title, m_about, m_priceText, m_imageHolder, m_gifts, m_buy, m_owned)
};
