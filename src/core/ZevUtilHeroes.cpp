/*
 * Answers questions about the player's cats, their looks and the avatar: what is collected,
 * unlocked, affordable or ready to evolve. Most answers are worked out anew from the Player
 * singleton and the settings databases. Ids are made of words joined by underscores, with the base
 * type or season in front, and much of the matching rests on getStartString and on comparing
 * beginnings. The filters work on their own copies of lists, so the caller's lists and the
 * databases keep their entries.
 */
#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/ZevrinEventManager.h"
#include "goals/challenges/ChallengeSettings.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CateDexSettings.h"
#include "heroes/evolve/EvolveCost.h"
#include "shop/ShopDatabase.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"

#include <algorithm>
#include <ranges>

namespace {
bool isCollected(const std::map<std::string, int>& collectedTypes, std::string_view beginning) {
	// A type may be listed with a count of 0, which doesn't make it collected.
	return std::ranges::any_of(collectedTypes,
	                           [&](const auto& type) { return type.second > 0 && type.first.starts_with(beginning); });
}

// Whether the player earned a look by a challenge, which only comes once.
bool isEarned(const std::string& spritePackId) {
	const auto formulas = ChallengeSettings::instance().GetAllPermanentFormulas();
	// Looks for the challenge whose reward is this look. A look that no permanent formula gives
	// counts as not earned.
	const auto formula = std::ranges::find(formulas, spritePackId, [](const auto* f) { return f->m_reward.extra; });
	if (formula == formulas.end()) return false;
	GarrsionData& garrison = Player::instance().garrison;
	// The garrison remembers crafted formulas by the challenge's id. When it finds the look's id
	// instead, it adds the challenge's, so this question can also write to the player's data.
	const std::string& id = (*formula)->m_challengeId;
	// Saves of old remember the look itself.
	if (garrison.hasCraftedFormula(spritePackId)) garrison.addCraftedFormula(id);
	return garrison.hasCraftedFormula(id);
}

bool isUnlocked(const CatOutfit& outfit, bool showEvents) {
	switch (outfit.outfitType) {
	case CatOutfit::OutfitType::ShopItem:
		// A bought look always counts. An unbought one is listed only with showEvents, and then
		// only if it has no event or its season is live; the season is the part of eventID before
		// the first underscore.
		return Player::instance().garrison.hasBought("outfit_" + outfit.spritePackID) ||
		       (showEvents &&
		        (outfit.eventID.empty() || ZevrinEventManager::isSeasonLive(ZevUtil::getStartString(outfit.eventID))));
	case CatOutfit::OutfitType::Formula:
		return isEarned(outfit.spritePackID);
	default:
		return true;
	}
}

// Takes a plain function pointer, so the lambdas given to it can't capture anything.
std::vector<std::string> idsInShop(TabType tab, bool (*isWanted)(const ShopItem&)) {
	std::vector<std::string> ids;
	for (const Ref<ShopItem>& item : ShopDatabase::LoadItemsByTabType(tab)) {
		// Items that the tutorial holds back are left out, even if the player could buy them.
		if (isWanted(*item) && !TutorialMissionManagerIngame::holdsBack(*item)) ids.push_back(item->id());
	}
	return ids;
}
} // namespace

int ZevUtil::getTotalCats() {
	const int all = static_cast<int>(CateDexSettings::DexTabs::All);
	return static_cast<int>(CateDexSettings::instance().GetTabList(all).m_catTypes.size());
}

int ZevUtil::getCollectedUniqueCats() {
	const auto& types = Player::instance().cats.getAllCollectedTypes();
	// The underscore closes the base name: "Fox_" matches "Fox_Red" but not "Foxglove_Red".
	return static_cast<int>(std::ranges::count_if(CatTypeDatabase::instance().getBaseTypes(),
	                                              [&](const auto& base) { return isCollected(types, base + '_'); }));
}

int ZevUtil::getCollectedUniqueCats(const Player& player) {
	const auto& types = player.cats.getAllCollectedTypes();
	return static_cast<int>(std::ranges::count_if(CatTypeDatabase::instance().getBaseTypes(),
	                                              [&](const auto& base) { return isCollected(types, base); }));
}

bool ZevUtil::getCatAnyTypeCollected(const std::string& catType) {
	return isCollected(Player::instance().cats.getAllCollectedTypes(), getStartString(catType) + '_');
}

std::vector<Ref<CatOutfit>> ZevUtil::getUnlockedOutfits(const std::string& catType, bool showEvents, bool skipEvo) {
	// A copy, since the looks that don't fit are erased from it and the database has to keep its
	// list. The id must name a type that the database knows.
	std::vector<Ref<CatOutfit>> outfits = CatTypeDatabase::instance().getCatType(catType)->m_outfits;
	std::erase_if(outfits, [&](const Ref<CatOutfit>& outfit) {
		// Evolution looks count as unlocked in isUnlocked, so skipEvo is what keeps them out.
		return (skipEvo && outfit->outfitType == CatOutfit::OutfitType::Evolution) || !isUnlocked(*outfit, showEvents);
	});
	return outfits;
}

std::vector<std::string> ZevUtil::getBoxesList() {
	return idsInShop(TabType::Cats, [](const ShopItem& item) { return item.canAfford(); });
}

std::vector<std::string> ZevUtil::getUpgradeList() {
	return idsInShop(TabType::Upgrade, [](const ShopItem& item) {
		return item.canAfford() && !item.isBought() && !item.isCash() && item.hasBoughtPrerequsit() && item.isOfUse();
	});
}

bool ZevUtil::isCatUpgradable(const CatType& type) {
	// The last type of a line has no next one and can't be upgraded.
	const Ref<CatType> next = type.next();
	if (!next) return false;
	// The cost table follows the grade of the present type, while the rank that is paid for is
	// that of the next.
	const EvolveCost cost = EvolveCost::of(type.grade);
	const GarrsionData& garrison = Player::instance().garrison;
	// Souls and gold must both suffice, and having exactly the cost is enough. Nothing is paid
	// here.
	return garrison.amount(type.m_materialType) >= cost.GetRealSoulCost(next->rank) &&
	       garrison.Gold() >= cost.GetRealGoldCost(next->rank);
}

std::vector<int> ZevUtil::getUpgradeableCatList() {
	std::vector<int> ids;
	for (const Ref<CatData>& cat : Player::instance().cats.getAllCats()) {
		const Ref<CatType> type = CatTypeDatabase::instance().getCatType(cat->catTypeID);
		// A cat that has a task is left out, even when the player could pay for its upgrade.
		if (cat->taskId == 0 && isCatUpgradable(*type)) ids.push_back(cat->id);
	}
	return ids;
}

std::vector<Ref<CatData>> ZevUtil::GetAllCatDataWithSkill(const std::string& skillID, std::vector<Ref<CatData>> cats) {
	// An empty id means no filter: every cat that came in is returned.
	if (skillID.empty()) return cats;
	std::erase_if(cats, [&](const Ref<CatData>& cat) {
		return std::ranges::none_of(cat->learnedSkills(),
		                            [&](const Ref<Skill>& skill) { return skill->id == skillID; });
	});
	return cats;
}

std::vector<Ref<CatData>> ZevUtil::GetAllCatDataWithTrait(const std::string& traitID, std::vector<Ref<CatData>> cats) {
	// As with skills, an empty id lets every cat through.
	if (traitID.empty()) return cats;
	std::erase_if(cats, [&](const Ref<CatData>& cat) {
		return std::ranges::none_of(cat->activeTraits(), [&](const Ref<Trait>& trait) { return trait->id == traitID; });
	});
	return cats;
}

std::string ZevUtil::getStartString(const std::string& st) {
	const auto end = st.find('_');
	// "Fox_Red_2" gives "Fox", and a text without an underscore is returned whole. So is one that
	// begins with an underscore, where the part in front would be empty.
	return end == 0 ? st : st.substr(0, end);
}

std::pair<std::string, std::string> ZevUtil::splitPartString(const std::string& part) {
	// Without an underscore the end is the size of the text, so "hat" gives "hat" and "". Only the
	// first underscore splits: "hat_red_2" gives "hat" and "red_2".
	const auto end = std::min(part.find('_'), part.size());
	return {part.substr(0, end), part.substr(std::min(end + 1, part.size()))};
}

std::string ZevUtil::getPlayerPartTypeSpriteString(CustomizePart part) {
	switch (part) {
	case CustomizePart::Face:
		return "Icon_Face";
	case CustomizePart::Base:
		return "Icon_Skin";
	case CustomizePart::Item:
		return "Icon_Special";
	case CustomizePart::Outfit:
		return "Icon_Outfit";
	case CustomizePart::Weapon:
		return "Icon_Weapon";
	// Parts without an icon of their own, such as Hair, get an empty name.
	default:
		return "";
	}
}

void ZevUtil::buyLeaderPart(const std::string& shopItemID) {
	// The second word of the shop id decides the kind of part, and "tail" stands for Hair.
	static const std::map<std::string, CustomizePart, std::less<>> kinds{
	    {"face", CustomizePart::Face}, {"tail", CustomizePart::Hair},     {"item", CustomizePart::Item},
	    {"base", CustomizePart::Base}, {"outfit", CustomizePart::Outfit}, {"weapon", CustomizePart::Weapon}};
	std::vector<std::string> words;
	for (const auto word : std::views::split(shopItemID, '_')) words.emplace_back(word.begin(), word.end());
	// The words at 2 and 3 are read below, so fewer than four would reach past the end.
	if (words.size() < 4) return Log::error("\"", shopItemID, "\" names no part of the avatar");
	// An unknown second word is taken as Base.
	const CustomizePart kind = kinds.contains(words[1]) ? kinds.at(words[1]) : CustomizePart::Base;
	const std::string listed = PlayerCatSpriteDatabase::instance().GetPartFromUnlockableId(shopItemID, kind);
	// The database's name for the part comes first. If it has none, the name is put together from
	// the id: "leader_tail_fox_3" gives "fox_3" of kind Hair.
	Player::instance().notifManager.setUnlockedPart(listed.empty() ? words[2] + "_" + words[3] : listed, kind);
}
