#pragma once

#include "shop/ShopItem.h"

// The shop's tiles for a few items, on the RowList of its object. A tap on one opens the purchase popup.
class DisplayShelf : public Component {
public:
	void show(std::vector<Ref<ShopItem>> items);

private:
	void created() override;
	void enabled() override;
	void refresh();
	void OnDisplayCaseClicked(Ref<ShopItem> item);

	std::vector<std::string> m_shopItemIDs; // what it shows unless it is told otherwise

	std::vector<Ref<ShopItem>> m_items;

	FIELDS(DisplayShelf, m_shopItemIDs)
};
