/*
 * Holds what the shop screens share: the way out, the inventory, the banner, the choice of grid
 * and the purse.
 */
#include "shop/screen/ShopPanel.h"

#include "core/texts/ReadXML.h"
#include "engine/interface/ScrollView.h"
#include "frame/widgets/RowList.h"
#include "rewards/inventory/ResourceInventory.h"
#include "shop/ShopItem.h"
#include "shop/screen/ShopManager.h"

#include <algorithm>

LISTED(ShopPanel)

void ShopPanel::Leave() { ShopManager::instance->Leave(); }

void ShopPanel::ShowResourceInventory(Ref<Object> button) { lazy<ResourceInventory>()->Show(button); }

Ref<RowList> ShopPanel::PickGrid(DisplayCaseTypes layout) {
	// The layout's value is the index, so m_displayGrids needs one grid per layout, in the enum's
	// order.
	const Ref<Object> picked = m_displayGrids.at(static_cast<std::size_t>(layout));
	for (const Ref<Object>& grid : m_displayGrids) grid->setActive(grid == picked);
	// Position 1 is the top; without this a grid would keep the place it was last scrolled to.
	picked->findBelow<ScrollView>()->setVerticalPosition(1);
	return picked->findBelow<RowList>();
}

void ShopPanel::SetBanner(Ref<Sprite> sprite, const TextId& text) {
	m_banner->setSprite(sprite);
	m_bannerText->setText(ReadXML::getString(text));
}

void ShopPanel::ShowPurseFor(const std::vector<Ref<ShopItem>>& goods) {
	// One cash item is enough, and empty references are passed over.
	m_purse->setActive(std::ranges::any_of(goods, [](const Ref<ShopItem>& item) { return item && item->isCash(); }));
}
