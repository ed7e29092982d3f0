#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "shop/ShopItem.h"

class EventBadgeMark;
class LevelupRewardImage;
class RowList;

// A tile of a shop: the picture of an item, what it is and what it costs. Its grid hears the tap.
class DisplayCase : public Component {
public:
	// Also brings a tile up to date whose item stays the same.
	void SetShopItem(Ref<ShopItem> item);

private:
	void showLook(const ShopItem& item);
	void showPrice(const ShopItem& item);
	void showMaterials(const std::vector<QuestMaterial>& materials);
	void SetCheckmark(bool set);

	Ref<Object> imageHolder;
	Ref<Label> m_title, m_caption;
	Ref<Object> button; // only the look of one, with the price on it
	Ref<LevelupRewardImage> m_price;
	Ref<Label> m_IAPprice;                // a price in words, in its place
	Ref<RowList> m_materials;             // only on tiles that have room for them
	Ref<Object> m_checkMark;              // the player has it
	Ref<Object> buyNotif;                 // the player can buy it now, and couldn't before
	Ref<EventBadgeMark> m_eventBadgeMark; // may be unset

	Ref<ShopItem> m_shopItem;
	Ref<Object> m_preview;

	FIELDS(DisplayCase, imageHolder, m_title, m_caption, button, m_price, m_IAPprice, m_materials, m_checkMark,
	       buyNotif, m_eventBadgeMark)
};
