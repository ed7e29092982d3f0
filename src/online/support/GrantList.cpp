/*
 * Turns a text of grants such as "VIPTokens:3|Currency:Gem:50" into a list of functions, and runs
 * them later on the player. parse splits the text at '|' and ':' and picks a table by the first
 * part: numbers that add, numbers that overwrite, or ids. Currency has a path of its own. The
 * functions look the player up when they run, so they act on whoever is loaded at the time of
 * apply.
 */
#include "online/support/GrantList.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Unicode.h"
#include "events/ZevrinEventManager.h"
#include "goals/friends/Friendship.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/IceboxLimit.h"
#include "shop/ShopDatabase.h"

#include <ranges>

namespace {
using Grant = std::function<void()>;
using Entry = std::vector<std::string>;

constexpr int largestGrant = 100'000'000; // so that no sum outgrows its number

Entry split(std::string_view text, char separator) {
	Entry parts;
	// Empty parts between separators are kept, so "Cat::x" gives three parts with an empty second.
	for (const auto part : std::views::split(text, separator)) {
		parts.push_back(Unicode::trimmed(std::string_view(part.begin(), part.end())));
	}
	return parts;
}

std::optional<int> numberIn(const std::string& text) {
	int number = 0;
	// The whole text must be the number: "12x", "+5" and an empty part are refused, while "-5"
	// passes.
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	const bool isNumber = error == std::errc() && end == text.data() + text.size();
	return isNumber && number >= -largestGrant && number <= largestGrant ? std::optional(number) : std::nullopt;
}

void addEventBuffs(Player& player, int count) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return;
	int& heroes = player.m_eventIAPCatBuffs[event->name()];
	// Taking away stops at zero: 2 with a count of -5 becomes 0.
	heroes = std::max(heroes + count, 0);
}

void addVIPTokens(Player& player, int count) {
	player.vipManager.setTokens(std::max(player.vipManager.tokens() + count, 0));
	player.garrison.hasMadeAnyPurchase = true;
}

void addVIPDays(Player& player, int count) {
	player.vipManager.addDays(count);
	player.garrison.hasMadeAnyPurchase = true;
}

bool isSoldByEvent(const std::string& typeId) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event && std::ranges::any_of(event->m_IAPCats, [&typeId](const std::string& itemId) {
		       const Ref<ShopItem> item = ShopDatabase::GetItemByID(itemId);
		       return item && ZevUtil::getStartString(item->catID) == ZevUtil::getStartString(typeId);
	       });
}

void addHero(Player& player, const std::string& typeId) {
	// Must be asked before the hero is generated below, since from then on the type may count as
	// collected.
	if (isSoldByEvent(typeId) && !player.cats.isCatCollected(typeId)) addEventBuffs(player, 1);
	IceboxLimit().makeRoomForGift();
	player.cats.GenerateNewCat(typeId);
}

void addPet(Player& player, const std::string& id) {
	constexpr std::string_view prefix = "pet_";
	std::string outfit = id;
	// Removes the prefix wherever it stands, not just at the start; each pass shortens the text,
	// so the loop ends.
	for (std::size_t at; (at = outfit.find(prefix)) != outfit.npos;) outfit.erase(at, prefix.size());
	player.garrison.addUnlockedAlchemyOutfit(outfit);
}

using GrantsOfNumbers = std::map<std::string, void (*)(Player&, int)>;

// A number below 0 takes some away.
const GrantsOfNumbers grantsThatAdd{
    {"ReferredUsers", [](Player&, int count) { Friendship::addTokens(count); }},
    {"LevelBoosters",
     [](Player& player, int count) { player.garrison.setLevelBooster(player.garrison.LevelBooster() + count); }},
    {"VIPTokens", addVIPTokens},
    {"VIPTickets", addVIPDays},
    {"IAPCatBuff", addEventBuffs},
};

// These overwrite the value. grantFor demands at least 0 for them, so a negative number makes the
// entry wrong; a StoryProgress of 0 is raised to 1.
const GrantsOfNumbers grantsThatSet{
    {"MightyLevel", [](Player& player, int level) { player.garrison.setMightyLevel(level); }},
    {"ZenLevel", [](Player& player, int level) { player.garrison.setZenLevel(level); }},
    {"WhiskersLevel", [](Player& player, int level) { player.garrison.setWhiskersLevel(level); }},
    {"StoryProgress", [](Player& player, int index) { player.QuestM.SetStoryIndex(std::max(index, 1)); }},
    {"CalendarDay", [](Player& player, int day) { player.m_currCalDay = day; }},
    {"FortressLimit", [](Player& player, int limit) { player.garrison.setFortress_Limit(limit); }},
    {"GuildLevel", [](Player& player, int level) { player.garrison.overwriteLevel(level); }},
};

const std::map<std::string, void (*)(Player&, const std::string&)> grantsOfIds{
    {"Cat", addHero},
    {"Alchemy", addPet},
    {"BoxOutfit", [](Player& player, const std::string& id) { player.garrison.addUnlockedBoxOutfit(id); }},
    {"Challenge", [](Player& player, const std::string& id) { player.garrison.addCraftedFormula(id); }},
    {"ReputationItem", [](Player& player, const std::string& id) { player.garrison.addClaimedReputationReward(id); }},
    {"ShopItem", [](Player& player, const std::string& id) { player.garrison.addBoughtItem(id); }},
};

// grantFor relies on this check: its last step looks the kind up with at(), which throws for a
// kind in none of the tables. A new table has to be added in both places.
bool isKindOfGrant(const std::string& kind) {
	return kind == "Currency" || grantsThatAdd.contains(kind) || grantsThatSet.contains(kind) ||
	       grantsOfIds.contains(kind);
}

// Empty for a kind of reward that is no amount of anything.
Grant grantOf(RewardEnum kind, int amount) {
	if (GarrsionData::counts(kind)) return [=] { Player::instance().garrison.addPaid(kind, amount); };
	if (kind != RewardEnum::Experience && kind != RewardEnum::VIP_Days) return {};
	// The two kinds that garrison doesn't count as amounts go through the reward manager instead.
	return [=] { RewardManager::giveReward({static_cast<float>(amount), kind}); };
}

Grant grantOf(const GrantsOfNumbers& grants, const Entry& entry, int least) {
	const auto number = numberIn(entry[1]);
	if (!number || *number < least) return {};
	return [grant = grants.at(entry[0]), number] { grant(Player::instance(), *number); };
}

// Empty for an entry that is wrong.
Grant grantFor(const Entry& entry) {
	// Reading the second part needs an entry of at least two, which parse has made sure of.
	const std::string &kind = entry[0], &subject = entry[1];
	if (kind == "Currency") {
		const auto currency = enumValue<RewardEnum>(subject);
		// Currency needs a third part for its amount: "Currency:Gem" alone is wrong.
		const auto amount = entry.size() > 2 ? numberIn(entry[2]) : std::nullopt;
		if (!currency || !amount) return {};
		return grantOf(*currency, *amount);
	}
	if (grantsThatAdd.contains(kind)) return grantOf(grantsThatAdd, entry, -largestGrant);
	if (grantsThatSet.contains(kind)) return grantOf(grantsThatSet, entry, 0);
	const std::string id = kind == "Cat" ? CatType::withRank(subject) : subject;
	// The lookup uses the part before the first space, or the whole id if there is none.
	if (kind == "Cat" && !CatTypeDatabase::instance().knows(id.substr(0, id.find(' ')))) return {};
	return [grant = grantsOfIds.at(kind), id] { grant(Player::instance(), id); };
}
} // namespace

std::optional<GrantList> GrantList::parse(const std::string& text) {
	GrantList list;
	for (const std::string& written : split(text, '|')) {
		const Entry entry = split(written, ':');
		// Unknown kinds and entries without a second part are skipped, so the rest of the text
		// still counts.
		if (entry.size() < 2 || !isKindOfGrant(entry[0])) continue;
		// A known kind with a wrong value refuses the whole list: "VIPTokens:3|GuildLevel:x"
		// grants nothing, not even the tokens.
		if (!list.m_grants.emplace_back(grantFor(entry))) return std::nullopt;
	}
	return list.m_grants.empty() ? std::nullopt : std::optional(list);
}

void GrantList::apply() const {
	// Runs in the order written, so of two entries that set the same value the later one stands.
	for (const Grant& grant : m_grants) grant();
}
