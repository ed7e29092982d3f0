#include "shop/ShopNews.h"

#include "core/Player.h"
#include "core/markers/SeenList.h"
#include "engine/data/Preferences.h"

namespace {
constexpr const char* shardsKey = "SeenInShop_Shards";

SeenList seenOn(TabType tab) { return SeenList(joined("SeenInShop_", tab)); }

const std::vector<std::string>& goodsOn(TabType tab) {
	NotificationManager& marks = Player::instance().notifManager;
	return tab == TabType::Cats ? marks.getBoxes() : marks.getUpgrades();
}
} // namespace

bool ShopNews::isOn(TabType tab) { return seenOn(tab).isAnyNew(goodsOn(tab)); }

void ShopNews::lookAt(TabType tab) { seenOn(tab).lookAt(goodsOn(tab)); }

bool ShopNews::hasMoreShards() {
	const int seen = Preferences::instance().number(shardsKey), shards = Player::instance().garrison.OutfitBoxShards();
	if (shards < seen) lookAtShards();
	return shards > seen;
}

void ShopNews::lookAtShards() { Preferences::instance().set(shardsKey, Player::instance().garrison.OutfitBoxShards()); }
