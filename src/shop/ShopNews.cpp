#include "shop/ShopNews.h"

#include "core/Player.h"
#include "engine/data/Preferences.h"

namespace {
constexpr const char* shardsKey = "SeenInShop_Shards";

std::string keyOf(TabType tab) { return joined("SeenInShop_", tab); }

const std::vector<std::string>& goodsOn(TabType tab) {
	NotificationManager& marks = Player::instance().notifManager;
	return tab == TabType::Cats ? marks.getBoxes() : marks.getUpgrades();
}

// Each id stands between two blanks.
std::string listed(const std::vector<std::string>& ids) {
	std::string list = " ";
	for (const std::string& id : ids) list += id + ' ';
	return list;
}
} // namespace

bool ShopNews::isOn(TabType tab) {
	const std::string seen = Preferences::instance().text(keyOf(tab));
	const std::vector<std::string>& goods = goodsOn(tab);
	std::vector<std::string> known = goods;
	std::erase_if(known, [&](const std::string& id) { return seen.find(' ' + id + ' ') == seen.npos; });
	// What is gone by now will be new when it comes back.
	if (listed(known) != seen) Preferences::instance().set(keyOf(tab), listed(known));
	return known.size() < goods.size();
}

void ShopNews::lookAt(TabType tab) { Preferences::instance().set(keyOf(tab), listed(goodsOn(tab))); }

bool ShopNews::hasMoreShards() {
	const int seen = Preferences::instance().number(shardsKey), shards = Player::instance().garrison.OutfitBoxShards();
	if (shards < seen) lookAtShards();
	return shards > seen;
}

void ShopNews::lookAtShards() {
	Preferences::instance().set(shardsKey, Player::instance().garrison.OutfitBoxShards());
}
