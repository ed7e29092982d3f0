#pragma once

#include "shop/ShopItem.h"
#include "shop/screen/ShopPanel.h"

// A tab of the main shop: which goods it lists, on tiles of what size, and under which banner.
class ShopTab : public Component {
public:
	// Takes stock as the tab is opened: what the player has bought by now is left out.
	void LoadTab();
	// What has a tile now. An upgrade that was bought since gives way to its next level; anything else stays.
	std::vector<Ref<ShopItem>> offeredItems() const;
	// What the banner sells, unless the player has it. Mostly nothing.
	Ref<ShopItem> bannerItem() const;

	TabType m_tabType = TabType::None;
	DisplayCaseTypes m_gridType = DisplayCaseTypes::Default;
	Ref<Sprite> m_bannerSprite;
	TextId m_bannerStringID;
	TextId m_offerStringID; // takes its place while the banner sells something

private:
	std::string m_shopItemSKU; // the id of what the banner sells
	std::vector<Ref<ShopItem>> m_items;

	FIELDS(ShopTab, m_tabType, m_gridType, m_bannerSprite, m_bannerStringID, m_offerStringID, m_shopItemSKU)
};
