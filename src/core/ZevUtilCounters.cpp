/*
 * Reads and changes what the player holds, by reward kind or by alchemy craftable. Reward kinds
 * are looked up among the season counters of the statistics first and then in the garrison;
 * craftables are tried as battle potions, then as reward kinds, then as buffs. The number getters
 * log a warning and return -1 for what they don't know. State lives in the Player singleton, and
 * nothing is cached here.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/KindOf.h"
#include "hall/alchemy/AlchemySettings.h"

#include <algorithm>

namespace {
GarrsionData& garrison() { return Player::instance().garrison; }

// What seasons count among the statistics, or null.
int* seasonCounter(RewardEnum kind) {
	// The result points into the player's own statistics, so a write through it changes the count
	// at once.
	PlayerStats::EventStats& events = Player::instance().checkStats().events;
	if (kind == RewardEnum::EasterEgg) return &events.easterEggs;
	return kind == RewardEnum::Snowball ? &events.snowballs : nullptr;
}

// Left to the features that they belong to.
bool isPrivate(RewardEnum kind) {
	// The garrison does have counters for these, so without this test the general functions below
	// would read and change them. With it, getRewardMaterial answers -1 for them and change
	// refuses.
	return kind == RewardEnum::EnergyPotion || kind == RewardEnum::OutfitBoxShard ||
	       kind == RewardEnum::EventTicketRefresh || kind == RewardEnum::EventTicketBox;
}

// False for kinds that nobody pays with.
bool change(RewardEnum kind, std::int64_t amount) {
	// Season counters are added to directly, with no capacity to stop at.
	if (int* counter = seasonCounter(kind)) {
		*counter += static_cast<int>(amount);
	} else if (GarrsionData::counts(kind) && !isPrivate(kind)) {
		// The sum is made in 64 bits and setAmount limits it: with room for 500 and 480 held,
		// adding 50 leaves 500, and taking 600 leaves 0.
		garrison().setAmount(kind, garrison().amount(kind) + amount);
	} else {
		return false;
	}
	return true;
}

int heroesOf(const std::string& baseType) {
	const auto heroes = Player::instance().cats.getAllCats();
	// Compares the part of the type's id before its first underscore, so "Fox_Red" and "Fox_Blue"
	// both count for "Fox".
	return static_cast<int>(std::ranges::count_if(
	    heroes, [&](const Ref<CatData>& hero) { return ZevUtil::getStartString(hero->catTypeID) == baseType; }));
}

// The level of the station that makes a material.
std::optional<int> stationLevel(RewardEnum material) {
	// A common material and its rare form share one station. An empty result also tells callers
	// that the kind comes from no station.
	switch (material) {
	case RewardEnum::RareMetal:
	case RewardEnum::Metal:
		return garrison().MetalLevel();
	case RewardEnum::RareWood:
	case RewardEnum::Wood:
		return garrison().WoodLevel();
	case RewardEnum::RareCloth:
	case RewardEnum::Cloth:
		return garrison().ClothLevel();
	default:
		return {};
	}
}

// Potions for battles, which are no rewards.
struct Potion {
	// Member pointers let one lookup serve reading, changing and the limit. The first two are
	// applied to the garrison, the last to AlchemySettings.
	int (GarrsionData::*held)() const;
	void (GarrsionData::*set)(int);
	int AlchemySettings::*most;
};

std::optional<Potion> potion(AlchemyCraftables craftable) {
	switch (craftable) {
	case AlchemyCraftables::AutoTap_Battle:
		return Potion{&GarrsionData::autoTapBattle, &GarrsionData::setAutoTapBattle, &AlchemySettings::autoTapMax};
	case AlchemyCraftables::CatSpeed_Battle_Potion:
		return Potion{&GarrsionData::catSpeedBattlePotion, &GarrsionData::setCatSpeedBattlePotion,
		              &AlchemySettings::catSpeedMax};
	case AlchemyCraftables::InstantDamage_Battle:
		return Potion{&GarrsionData::instantDamageBattle, &GarrsionData::setInstantDamageBattle,
		              &AlchemySettings::instantDamageMax};
	default:
		return {};
	}
}
} // namespace

int ZevUtil::getRewardMaterial(RewardEnum name, const std::string& id) {
	// The id matters only here, where it is the base type of the heroes to count.
	if (name == RewardEnum::SpecialCat) return heroesOf(id);
	if (const int* counter = seasonCounter(name)) return *counter;
	if (GarrsionData::counts(name) && !isPrivate(name)) return garrison().amount(name);
	Log::warning("ZevUtil : getRewardMaterial() coulnd't find RewardEnum");
	return -1;
}

// The amount is added to what is held and doesn't replace it: 30 held and an amount of 20 give 50.
void ZevUtil::setMaterial(RewardEnum name, int amount) {
	if (!change(name, amount))
		Log::error("ZevUtil : setMaterial() couldn't find MaterialDisplay.Materials. MaterialType: ", name);
}

void ZevUtil::subtractRewardMaterial(RewardEnum name, int amount) {
	// Widened before the sign is turned, because the lowest int has no positive counterpart in an
	// int.
	if (!change(name, -std::int64_t{amount}))
		Log::warning("ZevUtil : subtractRewardMaterial() couln't find RewardEnum");
}

int ZevUtil::getFarmLevel(RewardEnum name) {
	if (const auto level = stationLevel(name)) return *level;
	Log::warning("ZevUtil : getFarmLevel() couldn't find MaterialDisplay.Materials");
	return -1;
}

int ZevUtil::getMatMaxStorage(RewardEnum name) {
	// The level serves only as a test for a station's material; level 0 passes too, since the
	// optional is filled. The capacity finds the level by itself.
	if (stationLevel(name)) return garrison().capacity(name);
	Log::warning("ZevUtil : getMatMaxCollect() coulnd't find MaterialDisplay.Materials");
	return -1;
}

// Heroes among the ingredients are passed over, so true doesn't promise that they are there. An
// empty list can be crafted, and an unknown kind, read as -1, blocks any formula that asks for 0
// or more of it.
bool ZevUtil::CanCraftAlchemyFormula(const std::vector<FormulaMaterial>& materials) {
	return std::ranges::all_of(materials, [](const FormulaMaterial& material) {
		return material.m_type == RewardEnum::SpecialCat ||
		       getRewardMaterial(material.m_type, material.id) >= material.amount;
	});
}

std::string ZevUtil::buffId(AlchemyCraftables craftable) {
	std::string id = enumText(craftable);
	// Buff ids in the settings have to be spelled without underscores to be found: A_B is looked
	// up as AB.
	std::erase(id, '_');
	return id;
}

int ZevUtil::getCraftable(AlchemyCraftables craftable) {
	if (const auto battle = potion(craftable)) return (garrison().*battle->held)();
	if (const RewardEnum kind = kindOf(craftable); kind != RewardEnum::NONE) return garrison().amount(kind);
	BuffManager& buffs = Player::instance().m_buffManager;
	if (buffs.getBuff(buffId(craftable))) {
		// This lookup also removes a timed buff that has ended, so reading can change the player's
		// list. A known buff that the player lacks gives 0, while an owned one without charges
		// gives -1.
		const Ref<ActiveBuff> active = buffs.getAvailableBuff(buffId(craftable));
		return active ? active->getVariable() : 0;
	}
	Log::warning("ZevUtil : getCraftable() coulnd't find Formula.Craftables");
	return -1;
}

void ZevUtil::setCraftable(AlchemyCraftables craftable, int amount) {
	BuffManager& buffs = Player::instance().m_buffManager;
	if (const auto battle = potion(craftable)) {
		(garrison().*battle->set)((garrison().*battle->held)() + amount);
	} else if (const RewardEnum kind = kindOf(craftable); kind != RewardEnum::NONE) {
		// Goes past the capacity, except for guild tokens, whose surplus is kept as bought tokens.
		garrison().addPaid(kind, amount);
	} else if (const Buff* buff = buffs.getBuff(buffId(craftable))) {
		// The amount plays no part for a buff: it begins anew with the values of its definition.
		buffs.createBuff(*buff);
	} else {
		Log::warning("ZevUtil : setCraftable() coulnd't find Formula.Craftables");
	}
}

int ZevUtil::getCraftableCapacity(AlchemyCraftables craftable) {
	if (const auto battle = potion(craftable)) return AlchemySettings::instance().*battle->most;
	if (const RewardEnum kind = kindOf(craftable); kind != RewardEnum::NONE) return garrison().capacity(kind);
	// A buff can't be piled up, so its limit is the number of charges that it begins with.
	if (const Buff* buff = Player::instance().m_buffManager.getBuff(buffId(craftable))) return buff->amount;
	Log::warning("ZevUtil : getCraftableCapacity() coulnd't find Formula.Craftables");
	return -1;
}
