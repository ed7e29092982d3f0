#include "shop/ShopItemNameData.h"

#include <algorithm>

LISTED(ShopItemNameData)

std::vector<std::string> ShopItemNameData::namesOf(TabType tab) const {
	const auto element = std::ranges::find(m_elementList, tab, &ShopItemNameDataElement::m_tabType);
	return element == m_elementList.end() ? std::vector<std::string>() : element->m_names;
}
