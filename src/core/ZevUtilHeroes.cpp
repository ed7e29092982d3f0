#include "core/Player.h"
#include "core/ZevUtil.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "heroes/evolve/EvolveCost.h"
#include "shop/ShopDatabase.h"

#include <ranges>

static std::vector<std::string> idsInShop(TabType tab, bool (*isWanted)(const ShopItem&)) {
	std::vector<std::string> ids;
	for (const Ref<ShopItem>& item : ShopDatabase::LoadItemsByTabType(tab)) {
		if (item->canAfford() && isWanted(*item)) ids.push_back(item->id());
	}
	return ids;
}

std::vector<std::string> ZevUtil::getBoxesList() {
	return idsInShop(TabType::Cats, [](const ShopItem&) { return true; });
}

std::vector<std::string> ZevUtil::getUpgradeList() {
	return idsInShop(TabType::Upgrade, [](const ShopItem& item) {
		return !item.isBought() && !item.isCash() && item.hasBoughtPrerequsit();
	});
}

bool ZevUtil::isCatUpgradable(const CatType& type) {
	const Ref<CatType> next = type.next();
	if (!next) return false;
	const EvolveCost cost = EvolveCost::of(type.grade);
	return getCatSoul(getSoulType(type.m_materialType)) >= cost.GetRealSoulCost(next->rank) &&
	       Player::instance().garrison.Gold() >= cost.GetRealGoldCost(next->rank);
}

std::vector<int> ZevUtil::getUpgradeableCatList() {
	std::vector<int> ids;
	for (const Ref<CatData>& cat : Player::instance().cats.getAllCats()) {
		const Ref<CatType> type = CatTypeDatabase::instance().getCatType(cat->catTypeID);
		if (cat->taskId == 0 && isCatUpgradable(*type)) ids.push_back(cat->id);
	}
	return ids;
}

void ZevUtil::buyLeaderPart(const std::string& shopItemID) {
	static const std::map<std::string, CustomizePart, std::less<>> kinds{
	    {"face", CustomizePart::Face}, {"tail", CustomizePart::Hair},     {"item", CustomizePart::Item},
	    {"base", CustomizePart::Base}, {"outfit", CustomizePart::Outfit}, {"weapon", CustomizePart::Weapon}};
	std::vector<std::string> words;
	for (const auto word : std::views::split(shopItemID, '_')) words.emplace_back(word.begin(), word.end());
	if (words.size() < 4) return Log::error("\"", shopItemID, "\" names no part of the avatar");
	const auto kind = kinds.find(words[1]);
	Player::instance().notifManager.setUnlockedPart(words[2] + "_" + words[3],
	                                                kind == kinds.end() ? CustomizePart::Base : kind->second);
}
