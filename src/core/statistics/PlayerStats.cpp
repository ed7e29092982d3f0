/*
 * Does the counting behind the player's statistics: it splits signed differences into a gain and a
 * loss counter, looks counts up without adding entries, and passes some battle and crafting
 * actions on to the counters of a running event. Those event counters are reached through
 * Player::instance() and not through the object at hand, so any BattleStats or CraftingStats
 * writes to the live player's events. The mend methods hand the counters to Mend, except for the
 * currency pairs, which are bounded here.
 */
#include "core/statistics/PlayerStats.h"

#include "battle/heroes/BattleUltimateSettings.h"
#include "core/Player.h"
#include "engine/data/Mend.h"
#include "events/ZevrinEventManager.h"

#include <limits>

namespace {
// Searches with find, because [] would add an entry for a key that was merely asked about.
template<class Key> int countOf(const std::map<Key, int>& counts, const Key& key) {
	const auto found = counts.find(key);
	return found == counts.end() ? 0 : found->second;
}

// However long the game is played, no counter runs over.
void grow(int& counter, std::int64_t amount) {
	// The sum is made in 64 bits and then capped, so 2147483600 + 100 ends at 2147483647. There is
	// no lower bound: a negative amount lowers the counter.
	counter = static_cast<int>(std::min<std::int64_t>(counter + amount, std::numeric_limits<int>::max()));
}

// Gains go to one counter, losses to the other.
void countChange(int& gained, int& lost, int difference) {
	// Widened before the sign is turned, since the lowest int has no positive counterpart. A
	// difference of -30 adds 30 to lost; 0 goes there too and changes nothing.
	difference > 0 ? grow(gained, difference) : grow(lost, -std::int64_t{difference});
}

bool isConvertable(RewardEnum kind) {
	using enum RewardEnum;
	constexpr std::array convertableMaterials{Gold, Metal, Wood, Cloth, RareMetal, RareWood, RareCloth};
	return std::ranges::find(convertableMaterials, kind) != convertableMaterials.end();
}

// Uses are counted under this name and not under the number, so the counts outlast a reordered
// list but not a renamed ultimate.
const std::string& ultimateName(int ultID) {
	return BattleUltimateSettings::instance().m_ultimatePrefabs.at(ultID).UltimateName;
}

PlayerStats::EventStats& seasonal() { return Player::instance().checkStats().events; }
} // namespace

void PlayerStats::CurrencyStats::addCurrencyDiff(RewardEnum kind, int diffAmount) {
	CurrencyStatInfo& info = getInfo(kind);
	countChange(info.gain, info.spend, diffAmount);
}

void PlayerStats::CurrencyStats::addConvertedMat(RewardEnum gainType, int gainAmount, RewardEnum spendType,
                                                 int spendAmount) {
	// Unless both sides are convertible, neither is counted, so no half of an exchange is left
	// behind. The amount spent comes as a positive number: 20 Metal for 50 Gold adds 20 to Metal's
	// gain and 50 to Gold's spend.
	if (!isConvertable(gainType) || !isConvertable(spendType)) return;
	grow(materialConverter[gainType].gain, gainAmount);
	grow(materialConverter[spendType].spend, spendAmount);
}

int PlayerStats::BattleStats::getBattleUltimateUses(int ultID) const {
	return countOf(battleUltimatesUsed, ultimateName(ultID));
}

void PlayerStats::BattleStats::addUsedBattleUltimate(int ultID) {
	// Places in the list of ultimates, which have to follow if that list is reordered.
	constexpr int valentineNotes = 13, arcane = 33, easterShower = 7;
	++battleUltimatesUsed[ultimateName(ultID)];
	// At most one event counter is raised, that of the first event in this order that is current.
	// The general count above grows whatever is on.
	if (ZevrinEventManager::isCurrentEvent("Anniversary")) {
		if (ultID == arcane) ++seasonal().usedAnniversaryArcane;
	} else if (ZevrinEventManager::isCurrentEvent("Valentine")) {
		if (ultID == valentineNotes) ++seasonal().usedValentineNotes;
	} else if (ZevrinEventManager::isCurrentEvent("Easter") && ultID == easterShower) {
		++seasonal().usedEasterShower;
	}
}

int PlayerStats::BattleStats::getBattleSceneEntries(const std::string& background) const {
	return countOf(battleSceneEntered, background);
}

int PlayerStats::BattleStats::getBattleSceneKills(const std::string& background) const {
	return countOf(battleSceneKills, background);
}

int PlayerStats::BattleStats::getBattleItemUses(AlchemyCraftables item) const { return countOf(battleItemsUsed, item); }

int PlayerStats::BattleStats::totalDefeatedEnemies(MissionBase::EnemyType type) const {
	int total = 0;
	for (const auto& [enemy, count] : totalEnemiesDefeated) {
		// Relies on the order of EnemyPrefab: what stands before Bear_Brown is a boar, the rest
		// below SIZE a bear. With a type other than Boars or Bears nothing matches and the total
		// stays 0.
		const bool isBoar = enemy < EnemyPrefab::Bear_Brown, isBear = !isBoar && enemy < EnemyPrefab::SIZE;
		if ((isBoar && type == MissionBase::EnemyType::Boars) || (isBear && type == MissionBase::EnemyType::Bears)) {
			total += count;
		}
	}
	return total;
}

int PlayerStats::CraftingStats::getTimesCrafted(CraftableTab category) const {
	return countOf(categoryCrafted, category);
}

void PlayerStats::CraftingStats::addCraftedCategory(CraftableTab category) {
	++categoryCrafted[category];
	if (category == CraftableTab::BattleItem && ZevrinEventManager::isCurrentEvent("Rezaroveze"))
		++seasonal().mythicCrafting;
}

void PlayerStats::MiniGameStats::MatchThree::UseSpecialTile(TileType tile) {
	struct Parts {
		int rockets, bombs, eggs;
	};
	// What each tile counts as. A combination counts both halves, so BombRocket adds one rocket
	// and one bomb, and DoubleRocket two rockets. A tile without an entry adds nothing.
	static const std::map<TileType, Parts> parts{
	    {TileType::ColumnRocket, {1, 0, 0}},  {TileType::RowRocket, {1, 0, 0}},    {TileType::Bomb, {0, 1, 0}},
	    {TileType::Rainbow, {0, 0, 1}},       {TileType::DoubleRocket, {2, 0, 0}}, {TileType::BombRocket, {1, 1, 0}},
	    {TileType::RainbowRocket, {1, 0, 1}}, {TileType::DoubleBomb, {0, 2, 0}},   {TileType::BombRainbow, {0, 1, 1}},
	    {TileType::DoubleRainbow, {0, 0, 2}},
	};
	const auto found = parts.find(tile);
	if (found == parts.end()) return;
	rocketUsed += found->second.rockets;
	bombsUsed += found->second.bombs;
	eggsUsed += found->second.eggs;
}

void PlayerStats::CatStats::catCollectionChanged(CatSettings::Grade grade, int diffAmount) {
	CatCollectInfo& info = getInfo(grade);
	countChange(info.collected, info.dismissed, diffAmount);
}

void PlayerStats::EventStats::CraftedEventPlushie() {
	// A row's place is its season's place in craftedEventPlushies, so moving or dropping a row
	// would give recorded flags to other seasons.
	static const std::array<std::vector<const char*>, 5> outfits{{
	    {"spice_epic", "toby_epic", "pride_epic"},
	    {"peter_rare", "feathers_epic", "tinger_epic", "beelinda_rare"},
	    {"will_epic", "pearl_rare", "judy_epic", "marie_common"},
	    {"charlie_epic", "quinn_epic", "barker_rare", "benson_epic", "scraps_epic", "estelle_epic", "wolfgang_rare"},
	    {"fatherfrost_rare", "aila_rare", "junkrat_epic"},
	}};
	const GarrsionData& garrison = Player::instance().garrison;
	for (std::size_t season = 0; season < outfits.size(); ++season) {
		// One unlocked outfit of the row is enough. The |= can set a flag but not clear it, so a
		// season once found stays found.
		craftedEventPlushies[season] |= std::ranges::any_of(
		    outfits[season], [&](const char* outfit) { return garrison.hasUnlockedAlchemyOutfit(outfit); });
	}
}

void PlayerStats::EventStats::mend() {
	// craftedEventPlushies and playedOnNewYears are left out, as they are flags and not counts.
	Mend::counts(stolenFromAnniversarySkell, enteredAnniversaryDesert, usedAnniversaryArcane, givenTreats,
	             cleanedUpTricks, blockedStation, givenChristmasGifts, fakeChristmasGifts, snowballs, snowmanProgress,
	             matchedPotions, matchedLeaves, matchedEggs, usedValentineNotes, easterEggs, totalEasterEggs,
	             pollinated, matchedEasterLeaves, usedEasterShower, mythicStoryReading, mythicFighting, mythicCrafting,
	             enteredSummerBeach, gemsFromBeach, goldFromBeach);
}

void PlayerStats::mend() {
	// A long game may pass a billion gold; these are kept from running over while they are counted.
	for (auto* kinds : {&currency.currencyInfo, &currency.materialConverter}) {
		// Only the lower bound is enforced: a pair of -5 and 2000000000 becomes 0 and 2000000000.
		for (auto& [kind, info] : *kinds) info = {std::max(info.gain, 0), std::max(info.spend, 0)};
	}
	Mend::counts(battle.ultUses, battle.battleUltimatesUsed, battle.battleSceneEntered, battle.battleSceneKills,
	             battle.battleItemsUsed, battle.totalEnemiesDefeated);
	Mend::counts(crafting.sacrificedCats, crafting.formulasCrafted, crafting.categoryCrafted);
	Mend::counts(mainhall.touchedFlame, mainhall.stolenFromCats, mainhall.openedShowroom, mainhall.nightTimePlay);
	// Binds the members by their order and number, so a game added to MiniGameStats needs a name
	// here as well.
	auto& [matchThree, memory] = miniGame;
	Mend::counts(matchThree.rocketUsed, matchThree.bombsUsed, matchThree.eggsUsed, matchThree.RewardTierCount);
	Mend::counts(memory.highPairsInRow, memory.RewardTierCount, memory.TimesRushedFinish, memory.TimesTranquilFinish);
	Mend::counts(cats.timesLeveledUp, cats.timesEvolvedDict);
	for (auto& [grade, info] : cats.collectedInfo) Mend::counts(info.collected, info.dismissed);
	Mend::counts(misc.dailyMissionsCompleted, misc.dailyMissionBoxOpened, misc.adsWatched, misc.memoryGamesPlayed,
	             misc.matchThreeGamesPlayed, misc.questsByLevel);
	Mend::counts(boxOpens.outfitBox, boxOpens.eventRoulette, boxOpens.basicContract, boxOpens.eliteContract,
	             boxOpens.heroContract);
}
