/*
 * Compares what the player can get now with what was seen before, kept as a list of ids for each
 * tab and as a plain number for shards. Looking at a tab moves its unseen ids into memory, so the
 * tab's mark goes out while the items still count as new.
 */
#include "shop/ShopNews.h"

#include "core/Player.h"
#include "core/markers/SeenList.h"
#include "engine/data/Preferences.h"

#include <algorithm>

namespace {
constexpr const char* shardsKey = "SeenInShop_Shards";

std::vector<std::string> s_newOnTab; // on the one that lies open

SeenList seenOn(TabType tab) { return SeenList(joined("SeenInShop_", tab)); }

bool hasNews(TabType tab) { return tab == TabType::Cats || tab == TabType::Upgrade; }

const std::vector<std::string>& goodsOn(TabType tab) {
	NotificationManager& marks = Player::instance().notifManager;
	return tab == TabType::Cats ? marks.getBoxes() : marks.getUpgrades();
}
} // namespace

bool ShopNews::isOn(TabType tab) { return seenOn(tab).isAnyNew(goodsOn(tab)); }

void ShopNews::open(TabType tab) {
	s_newOnTab.clear();
	lookAt(tab);
}

void ShopNews::lookAt(TabType tab) {
	if (!hasNews(tab)) return;
	for (const std::string& id : seenOn(tab).newOnes(goodsOn(tab))) s_newOnTab.push_back(id);
	// Must follow the loop: once the goods are marked as seen, none would be returned as new.
	seenOn(tab).lookAt(goodsOn(tab));
}

bool ShopNews::isNew(const std::string& itemId) {
	return std::ranges::count(s_newOnTab, itemId) > 0 && Player::instance().notifManager.checkShopWithID(itemId);
}

bool ShopNews::hasMoreShards() {
	const int seen = Preferences::instance().number(shardsKey), shards = Player::instance().garrison.OutfitBoxShards();
	// When the count has fallen, the stored one follows: seen 10, now 4, and a fifth shard is news
	// again.
	if (shards < seen) lookAtShards();
	return shards > seen;
}

void ShopNews::lookAtShards() { Preferences::instance().set(shardsKey, Player::instance().garrison.OutfitBoxShards()); }
