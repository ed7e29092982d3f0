#pragma once

#include "frame/menus/Menu.h"
#include "shop/ShopItem.h"

class DisplayShelf;

// The exclusive shop's page with the stars. Those whom the player has never had stand first.
class CelebrityShopTab : public Menu {
public:
	void Show() override;

private:
	void ReorderShopItems();

	Ref<DisplayShelf> displayGrid;
	std::vector<Ref<ShopItem>> allShopItems;

	FIELDS(CelebrityShopTab, displayGrid)
};
