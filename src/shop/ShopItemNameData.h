#pragma once

#include "engine/assets/Assets.h"
#include "shop/ShopItem.h"

#include <vector>

// Which items stand on each tab of the shop, and in what order.
class ShopItemNameData : public Asset {
public:
	static const ShopItemNameData& instance() { return Assets::settings<ShopItemNameData>(); }

	// None for a tab that isn't listed.
	std::vector<Ref<ShopItem>> itemsOf(TabType tab) const;

private:
	struct ShopItemNameDataElement {
		TabType m_tabType = TabType::None;
		std::vector<Ref<ShopItem>> m_names;

		FIELDS(ShopItemNameDataElement, m_tabType, m_names)
	};

	std::vector<ShopItemNameDataElement> m_elementList;

	FIELDS(ShopItemNameData, m_elementList)
};
