/*
 * Pairs each pet that the alchemists can sew with a test on the player's statistics, and answers
 * from that table whether a formula has been earned. No result is kept: a test runs against the
 * live record each time it is asked, so one that depends on a season turns false again when the
 * season is over. isFormulaUnlocked looks up a single row, while unlockCheck walks through all of
 * them and leaves a notice for pets that are earned but neither owned nor announced. The notices
 * in the player's record are what keeps a pet from being announced twice.
 */
#include "hall/alchemy/AlchemyUnlockableFormulas.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "quests/QuestType.h"

#include <algorithm>
#include <numeric>

namespace {
using Battlefield = QuestType::BattleBackground;

// Handed to getBattleUltimateUses as bare positions, so they have to be changed along with the
// order of that list.
constexpr int dragonFire = 5, tidalWave = 36; // places in the list of ultimates

// Reading the statistics in the usual way would ask for the next check.
PlayerStats& record() { return Player::instance().checkStats(); }
// Goes through record() as well, so that the tests on events don't ask for another check either.
const PlayerStats::EventStats& feats() { return record().events; }

// Reads only what came in. hasEarnedPrisma is the one test that also looks at what was spent.
int gained(RewardEnum kind) { return record().currency.getInfo(kind).gain; }
int uses(AlchemyCraftables item) { return record().battle.getBattleItemUses(item); }
// The battle counters are looked up by the text of the enum value and not by its number, so a
// change to that text would read a different counter.
int entries(Battlefield field) { return record().battle.getBattleSceneEntries(enumText(field)); }
int kills(Battlefield field) { return record().battle.getBattleSceneKills(enumText(field)); }
int ultimates(int place) { return record().battle.getBattleUltimateUses(place); }
// Adds up the tricks of all kinds, while the rows for Barker and Wolfgang look at one kind each.
// The 64-bit start value makes the whole sum run in 64 bits; a plain 0 would add in int.
std::int64_t tricksCleanedUp() {
	return std::accumulate(feats().cleanedUpTricks.begin(), feats().cleanedUpTricks.end(), std::int64_t{0});
}

// Asks for a hero by type, rank included. These ids are apart from those of the pets: the test for
// the pet "anubis_rare" wants the hero "anubis_common".
bool collected(const char* heroType) { return Player::instance().cats.isCatCollected(heroType); }
bool ownsPet(const std::string& id) { return Player::instance().garrison.hasUnlockedAlchemyOutfit(id); }
bool during(const char* season) { return ZevrinEventManager::isCurrentEvent(season); }

// Lets the starting pets stand in the table without ever counting as earned. unlockCheck therefore
// leaves no notice for them, and isFormulaUnlocked answers false, just as it does for a name that
// isn't in the table.
bool never() { return false; }

// A function of its own because two rows need it: Lulu's directly, and Prisma's as one condition
// among several.
bool hasEarnedLulu() { return record().mainhall.nightTimePlay >= 75; }

bool hasEarnedAnubis() {
	return record().mainhall.stolenFromCats >= 500 && uses(AlchemyCraftables::Diamond_Lens) >= 50 &&
	       collected("anubis_common");
}

// The bounds are not all of one kind. Exactly 5000 bears or boars or 150 potions are not enough,
// it takes 5001 and 151, whereas 2500 kills in the snow do suffice.
bool hasEarnedSan() {
	return record().battle.killedBears() > 5000 && record().battle.killedBoars() > 5000 &&
	       kills(Battlefield::Snow) >= 2500 && uses(AlchemyCraftables::Speed_Potion) > 150;
}

bool hasEarnedCassio() {
	using enum RewardEnum;
	// The smallest of the three counts decides, so each colour must reach 1000 by itself: 3000
	// red, 3000 green and 999 blue souls fail.
	return std::min({gained(SoulRedRare), gained(SoulGreenRare), gained(SoulBlueRare)}) >= 1000 &&
	       collected("cassio_common");
}

// Builds on the tests for Lulu and Anubis, so a change to their thresholds moves this one too.
// Those two pets need only be earned, not sewn, while the three starting pets must be owned.
bool hasEarnedPrisma() {
	const auto& gems = record().currency.getInfo(RewardEnum::Gem);
	return gems.gain >= 10'000 && gems.spend >= 5000 && hasEarnedLulu() && hasEarnedAnubis() &&
	       ownsPet("lyra_common") && ownsPet("ken_common") && ownsPet("poppy_common") && collected("prisma_common");
}

bool hasEarnedVaeini() {
	// Each entry is its own yes or no, and a single one that is unset fails the test.
	return std::ranges::all_of(feats().craftedEventPlushies, std::identity()) && collected("vaeini_common");
}
} // namespace

// The span looks into a static table, so callers may keep it, and pointers to its rows, for as
// long as the program runs.
std::span<const UnlockableNamespace> AlchemyUnlockableFormulas::formulas() {
	using enum RewardEnum;
	// Filled once, on the first call. The tests read the record only when they are called, so the
	// table never goes stale. Rows may share a counter with rising thresholds: 60 Christmas gifts
	// in winter earn Father Frost (15) and Aila (50), but not Nome (100). The order of the rows is
	// the order in which unlockCheck adds its notices.
	static const UnlockableNamespace table[]{
	    // The alchemists know these three from the start.
	    {"lyra_common", "alch_pet_lyra_name", never},
	    {"ken_common", "alch_pet_ken_name", never},
	    {"poppy_common", "alch_pet_poppy_name", never},

	    {"clarice_common", "alch_pet_clarice_name", [] { return gained(Cloth) >= 100'000; }},
	    {"dante_rare", "alch_pet_dante_name", [] { return gained(Metal) >= 150'000; }},
	    {"hortense_epic", "alch_pet_hortense_name", [] { return gained(Wood) >= 200'000; }},
	    {"fendo_rare", "alch_pet_fendo_name", [] { return record().boxOpens.basicContract >= 250; }},
	    {"miriam_epic", "alch_pet_miriam_name",
	     [] { return record().crafting.getTimesCrafted(CraftableTab::GuildItem) >= 250; }},
	    {"tiffany_rare", "alch_pet_tiffany_name", [] { return record().boxOpens.outfitBox >= 50; }},
	    {"kahlo_rare", "alch_pet_kahlo_name", [] { return record().mainhall.openedShowroom >= 100; }},
	    {"gaspard_rare", "alch_pet_gaspard_name", [] { return uses(AlchemyCraftables::AutoTap_Battle) >= 25; }},
	    {"billie_rare", "alch_pet_billie_name", [] { return kills(Battlefield::Savanna) >= 1000; }},
	    {"cordelia_rare", "alch_pet_cordelia_name",
	     [] { return entries(Battlefield::Beach) >= 150 && ultimates(tidalWave) >= 500; }},
	    {"scorchy_rare", "alch_pet_scorchy_name", [] { return ultimates(dragonFire) >= 5000; }},
	    {"rita_rare", "alch_pet_rita_name",
	     [] { return entries(Battlefield::Forest) >= 1000 && entries(Battlefield::PineForest) >= 1000; }},
	    {"yin_rare", "alch_pet_yin_name", [] { return record().miniGame.memory.TimesTranquilFinish >= 25; }},
	    {"yang_rare", "alch_pet_yang_name", [] { return record().miniGame.memory.TimesRushedFinish >= 25; }},
	    {"anubis_rare", "alch_pet_anubis_name", hasEarnedAnubis},
	    {"lulu_epic", "alch_pet_lulu_name", hasEarnedLulu},
	    {"cain_epic", "alch_pet_cain_name", [] { return record().crafting.sacrificedCats >= 100; }},
	    {"san_epic", "alch_pet_san_name", hasEarnedSan},
	    {"ruu_epic", "alch_pet_ruu_name", [] { return record().mainhall.touchedFlame >= 5; }},
	    {"cassio_rare", "alch_pet_cassio_name", hasEarnedCassio},
	    {"prisma_epic", "alch_pet_prisma_name", hasEarnedPrisma},
	    {"vaeini_epic", "alch_pet_vaeini_name", hasEarnedVaeini},

	    {"benji_epic", "alch_pet_benji_name",
	     [] { return feats().enteredAnniversaryDesert >= 25 && during("Anniversary"); }},
	    {"chica_epic", "alch_pet_chica_name",
	     [] { return feats().stolenFromAnniversarySkell >= 100 && during("Anniversary"); }},
	    {"xander_epic", "alch_pet_xander_name",
	     [] { return feats().usedAnniversaryArcane >= 100 && during("Anniversary"); }},

	    {"charlie_epic", "alch_pet_charlie_name",
	     [] { return std::ranges::min(feats().givenTreats) >= 100 && during("Halloween"); }},
	    {"quinn_epic", "alch_pet_quinn_name", [] { return tricksCleanedUp() >= 41 && during("Halloween"); }},
	    {"benson_epic", "alch_pet_benson_name", [] { return feats().blockedStation[0] >= 6 && during("Halloween"); }},
	    {"scraps_epic", "alch_pet_scraps_name", [] { return feats().blockedStation[1] >= 8 && during("Halloween"); }},
	    {"estelle_epic", "alch_pet_estelle_name", [] { return feats().blockedStation[2] >= 6 && during("Halloween"); }},
	    {"barker_rare", "alch_pet_barker_name", [] { return feats().cleanedUpTricks[3] >= 46 && during("Halloween"); }},
	    {"wolfgang_rare", "alch_pet_wolfgang_name",
	     [] { return feats().cleanedUpTricks[4] >= 46 && during("Halloween"); }},

	    {"fatherfrost_rare", "alch_pet_fatherfrost_name",
	     [] { return feats().givenChristmasGifts >= 15 && during("Winter"); }},
	    {"aila_rare", "alch_pet_aila_name", [] { return feats().givenChristmasGifts >= 50 && during("Winter"); }},
	    {"nome_epic", "alch_pet_nome_name", [] { return feats().givenChristmasGifts >= 100 && during("Winter"); }},
	    {"thomas_epic", "alch_pet_thomas_name", [] { return feats().fakeChristmasGifts >= 1 && during("Winter"); }},
	    {"snowdog_epic", "alch_pet_snowdog_name", [] { return feats().snowmanProgress == 100 && during("Winter"); }},
	    {"junkrat_epic", "alch_pet_junkrat_name",
	     [] { return feats().playedOnNewYears && ZevrinEventManager::isSeasonLive("NewYears"); }},

	    {"spice_epic", "alch_pet_spice_name", [] { return feats().matchedPotions >= 2500 && during("Valentine"); }},
	    {"toby_epic", "alch_pet_toby_name", [] { return feats().matchedLeaves >= 2000 && during("Valentine"); }},
	    {"pride_epic", "alch_pet_pride_name", [] { return feats().matchedEggs >= 50 && during("Valentine"); }},
	    {"eurtdice_epic", "alch_pet_eurydice_name",
	     [] { return feats().usedValentineNotes >= 75 && during("Valentine"); }},
	    {"dannie_epic", "alch_pet_dannie_name",
	     [] { return feats().usedValentineNotes >= 250 && during("Valentine"); }},

	    {"peter_rare", "alch_pet_peter_name", [] { return feats().totalEasterEggs >= 50 && during("Easter"); }},
	    {"feathers_epic", "alch_pet_feathers_name", [] { return feats().totalEasterEggs >= 150 && during("Easter"); }},
	    {"tinger_epic", "alch_pet_tinger_name", [] { return feats().totalEasterEggs >= 500 && during("Easter"); }},
	    {"beelinda_rare", "alch_pet_beelinda_name", [] { return feats().pollinated >= 10 && during("Easter"); }},
	    {"fetch_epic", "alch_pet_fetch_name", [] { return feats().matchedEasterLeaves >= 2000 && during("Easter"); }},
	    {"emerald_epic", "alch_pet_emerald_name",
	     [] { return feats().matchedEasterLeaves >= 3000 && during("Easter"); }},
	    {"dewie_epic", "alch_pet_dewie_name", [] { return feats().usedEasterShower >= 75 && during("Easter"); }},
	    {"willow_epic", "alch_pet_willow_name", [] { return feats().usedEasterShower >= 250 && during("Easter"); }},

	    {"darcy_epic", "alch_pet_darcy_name", [] { return feats().mythicStoryReading >= 300 && during("Rezaroveze"); }},
	    {"kiln_epic", "alch_pet_kiln_name", [] { return feats().mythicCrafting >= 50 && during("Rezaroveze"); }},
	    {"khawlah_epic", "alch_pet_khawlah_name", [] { return feats().mythicFighting >= 200 && during("Rezaroveze"); }},
	    {"tehanu_epic", "alch_pet_tehanu_name", [] { return feats().mythicFighting >= 500 && during("Rezaroveze"); }},

	    {"will_epic", "alch_pet_will_name", [] { return feats().goldFromBeach >= 15'000 && during("Summer"); }},
	    {"pearl_rare", "alch_pet_pearl_name", [] { return feats().gemsFromBeach >= 5 && during("Summer"); }},
	    {"judy_epic", "alch_pet_judy_name", [] { return feats().enteredSummerBeach >= 15 && during("Summer"); }},
	    {"marie_common", "alch_pet_marie_name", [] { return feats().enteredSummerBeach >= 100 && during("Summer"); }},
	};
	// The length comes from the array itself, so a new row needs no count to be adjusted.
	return table;
}

// Says nothing about ownership. A seasonal pet that the player has already sewn gives false
// outside its season, so whoever lists formulas must ask about owned pets separately.
bool AlchemyUnlockableFormulas::isFormulaUnlocked(std::string_view formulaName) {
	const auto pets = formulas();
	const auto pet = std::ranges::find(pets, formulaName, &UnlockableNamespace::formulaName);
	// The test against the end must come first, since an unknown name leaves no row to call.
	return pet != pets.end() && pet->isEarned();
}

Task AlchemyUnlockableFormulas::unlockCheck() {
	// Whatever else the current frame still records is counted by the time the tests run.
	co_await endOfFrame();
	// Fetched after the wait, so no reference into the player is held while the task is suspended.
	NotificationManager& notices = Player::instance().notifManager;
	for (const UnlockableNamespace& pet : formulas()) {
		// Ownership goes by the item's id, the notice by the formula's name. Mixing up the two
		// would announce pets again that the player has or has heard of.
		if (pet.isEarned() && !ownsPet(pet.unlockableItem) && !notices.hasUnlockedAlchemyFormulaNotif(pet.formulaName))
			notices.addUnlockedAlchemyFormulaNotif(pet.formulaName);
	}
}
