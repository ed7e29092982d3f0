/*
 * Lists a tab's goods in two stages: LoadTab takes stock once, and offeredItems filters a copy of
 * it at each call.
 */
#include "shop/screen/ShopTab.h"

#include "shop/ShopDatabase.h"

LISTED(ShopTab)

void ShopTab::LoadTab() {
	m_items = ShopDatabase::LoadItemsByTabType(m_tabType);
	std::erase_if(m_items, [](const Ref<ShopItem>& item) { return item->isBought(); });
}

std::vector<Ref<ShopItem>> ShopTab::offeredItems() const {
	std::vector<Ref<ShopItem>> offered = m_items;
	// As m_items stays whole, an upgrade held back now can appear later: once level 1 is bought,
	// it drops out and level 2, which requires it, takes its place.
	std::erase_if(offered, [](const Ref<ShopItem>& item) {
		return !item->hasBoughtPrerequsit() || (item->productType == ShopItem::Productype::Upgrade && item->isBought());
	});
	return offered;
}

Ref<ShopItem> ShopTab::bannerItem() const {
	if (m_shopItemSKU.empty()) return {};
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(m_shopItemSKU);
	return item && !item->isBought() ? item : Ref<ShopItem>();
}
