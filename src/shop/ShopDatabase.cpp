/*
 * Finds shop items and contracts among the game's assets. Where an id is asked for, the item's own
 * id is tried first and its SKU second. Lookups of a single item or contract report a failure and
 * return an empty reference, so callers have to check the result.
 */
#include "shop/ShopDatabase.h"

#include "engine/assets/Assets.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ShopItemNameData.h"

#include <algorithm>

namespace {
void reportMissing(const std::string& what) {
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical, what);
}

Ref<ShopItem> firstWithSKU(const std::string& SKU) {
	const std::vector<Ref<ShopItem>> items = Assets::all<ShopItem>();
	const auto found = std::ranges::find_if(items, [&](const Ref<ShopItem>& item) { return item->SKU == SKU; });
	// Items may have no SKU, and an empty search text would match the first of those, so it counts
	// as not found. Where several share a SKU, the first wins.
	return found == items.end() || SKU.empty() ? Ref<ShopItem>() : *found;
}

Ref<ShopItem> load(const std::string& id) {
	return Assets::has<ShopItem>(id) ? Assets::find<ShopItem>(id) : firstWithSKU(id);
}
} // namespace

Ref<ShopItem> ShopDatabase::GetItemByID(const std::string& id) {
	const Ref<ShopItem> item = load(id);
	if (!item) reportMissing("ShopDatabase |GetItemByID| Can't load item from ShopDatabase " + id);
	return item;
}

Ref<ShopItem> ShopDatabase::GetItemBySKU(const std::string& SKU) {
	const Ref<ShopItem> item = firstWithSKU(SKU);
	if (!item) reportMissing("ShopDatabase |GetItemBySKU| does not contain a item with sku " + SKU);
	return item;
}

std::vector<Ref<ShopItem>> ShopDatabase::LoadItemsByName(const std::vector<std::string>& ids) {
	std::vector<Ref<ShopItem>> items;
	// Going through load() instead of GetItemByID() leaves missing ids unreported. Their empty
	// entry keeps place i of the result in step with ids[i].
	for (const std::string& id : ids) items.push_back(load(id));
	return items;
}

std::vector<Ref<ShopItem>> ShopDatabase::LoadItemsByTabType(TabType tab) {
	return ShopItemNameData::instance().itemsOf(tab);
}

Ref<CatContract> ShopDatabase::getContract(const std::string& id) {
	if (Assets::has<CatContract>(id)) return Assets::find<CatContract>(id);
	reportMissing("ShopDatabase |getContract| does not contain a contract with id " + id);
	return {};
}
