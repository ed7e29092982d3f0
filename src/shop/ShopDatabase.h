#pragma once

#include "shop/CatContract.h"
#include "shop/ShopItem.h"

// All that the game sells, or gives away in boxes and packs.
class ShopDatabase {
public:
	// Finds an item by its own id, or else by the store's. What can't be found is empty, and reported.
	static Ref<ShopItem> GetItemByID(const std::string& id);
	static Ref<ShopItem> GetItemBySKU(const std::string& SKU);
	// The items in the order of the ids; those that can't be found are empty.
	static std::vector<Ref<ShopItem>> LoadItemsByName(const std::vector<std::string>& ids);
	// What ShopItemNameData lists for the tab, in its order.
	static std::vector<Ref<ShopItem>> LoadItemsByTabType(TabType tab);

	static Ref<CatContract> getContract(const std::string& id);
};
