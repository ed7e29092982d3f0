/*
 * Finds a tab's items by linear search; if a tab is listed twice, only its first entry counts.
 */
#include "shop/ShopItemNameData.h"

#include <algorithm>

LISTED(ShopItemNameData)

std::vector<Ref<ShopItem>> ShopItemNameData::itemsOf(TabType tab) const {
	const auto element = std::ranges::find(m_elementList, tab, &ShopItemNameDataElement::m_tabType);
	return element == m_elementList.end() ? std::vector<Ref<ShopItem>>() : element->m_names;
}
