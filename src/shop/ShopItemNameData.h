#pragma once

#include "engine/assets/Assets.h"
#include "shop/TabType.h"

#include <string>
#include <vector>

// Which items stand on each tab of the shop, and in what order.
class ShopItemNameData : public Asset {
public:
	static const ShopItemNameData& instance() { return Assets::settings<ShopItemNameData>(); }

	// The items' ids; none for a tab that isn't listed.
	std::vector<std::string> namesOf(TabType tab) const;

private:
	struct ShopItemNameDataElement {
		TabType m_tabType = TabType::None;
		std::vector<std::string> m_names;

		FIELDS(ShopItemNameDataElement, m_tabType, m_names)
	};

	std::vector<ShopItemNameDataElement> m_elementList;

	FIELDS(ShopItemNameData, m_elementList)
};
