/*
 * Groups the player's lifetime counters by theme into plain structs, each naming its members in
 * FIELDS. The members are public, so callers raise them directly or through the add methods. Those
 * methods lean on the maps' [], which starts a new key at 0, while the const getters look a key up
 * without adding it. A new counter therefore needs a start value, a place in FIELDS and a place in
 * the mend method that covers its group.
 */
#pragma once

#include "battle/EnemyPrefab.h"
#include "core/rewards/RewardEnum.h"
#include "engine/data/Fields.h"
#include "goals/missions/MissionBase.h"
#include "hall/alchemy/AlchemyCraftables.h"
#include "heroes/CatSettings.h"
#include "minigames/board/TileType.h"

#include <algorithm>
#include <array>
#include <map>
#include <string>

// All that the player ever did, counted. What was never counted is 0. Nothing here saves; whoever acts does so anyway.
class PlayerStats {
public:
	// Gains and losses are two separate totals and no balance is stored: +100 and then -30 leave a
	// gain of 100 and a spend of 30.
	struct CurrencyStats {
		struct CurrencyStatInfo {
			int gain = 0, spend = 0;

			FIELDS(CurrencyStatInfo, gain, spend)
		};
		// addCurrencyDiff writes to the first map and addConvertedMat to the second; neither call
		// touches the other's.
		std::map<RewardEnum, CurrencyStatInfo> currencyInfo, materialConverter;

		// Creates the entry if the kind is new, so even reading through it adds one. The reference
		// stays valid while other kinds are added, as std::map doesn't move its entries.
		CurrencyStatInfo& getInfo(RewardEnum kind) { return currencyInfo[kind]; }
		void addCurrencyDiff(RewardEnum kind, int diffAmount);
		// The converter takes gold and the stations' materials, and counts only exchanges of one for another.
		void addConvertedMat(RewardEnum gainType, int gainAmount, RewardEnum spendType, int spendAmount);

		FIELDS(CurrencyStats, currencyInfo, materialConverter)
	};

	struct BattleStats {
		// A count of its own, which addUsedBattleUltimate doesn't raise.
		int ultUses = 0;
		// Keyed by the ultimate's name, although the methods take its number and translate it.
		std::map<std::string, int> battleUltimatesUsed;
		std::map<std::string, int> battleSceneEntered, battleSceneKills; // by background
		std::map<AlchemyCraftables, int> battleItemsUsed;                // quest buffs too
		std::map<EnemyPrefab, int> totalEnemiesDefeated;

		// Counted by the ultimate's place in the list of all ultimates.
		int getBattleUltimateUses(int ultID) const;
		// Raises a counter in the live player's events as well, when the ultimate belongs to the
		// event that is on.
		void addUsedBattleUltimate(int ultID);
		int getBattleSceneEntries(const std::string& background) const;
		void addBattleSceneEntry(const std::string& background) { ++battleSceneEntered[background]; }
		int getBattleSceneKills(const std::string& background) const;
		void addBattleSceneKill(const std::string& background) { ++battleSceneKills[background]; }
		int getBattleItemUses(AlchemyCraftables item) const;
		void addUsedBattleItem(AlchemyCraftables item) { ++battleItemsUsed[item]; }
		void addDefeatedEnemy(EnemyPrefab enemy) { ++totalEnemiesDefeated[enemy]; }
		// Boars or bears of every look; nobody counts others.
		int totalDefeatedEnemies(MissionBase::EnemyType type) const;
		// Adds up the whole enemy map at each call; no running total is kept.
		int killedBoars() const { return totalDefeatedEnemies(MissionBase::EnemyType::Boars); }
		int killedBears() const { return totalDefeatedEnemies(MissionBase::EnemyType::Bears); }

		FIELDS(BattleStats, ultUses, battleUltimatesUsed, battleSceneEntered, battleSceneKills, battleItemsUsed,
		       totalEnemiesDefeated)
	};

	struct CraftingStats {
		int sacrificedCats = 0;
		// Formulas and categories are raised by separate calls, so a craft that is to show in both
		// needs both.
		std::map<std::string, int> formulasCrafted;
		std::map<CraftableTab, int> categoryCrafted;

		int getTimesCrafted(CraftableTab category) const;
		void addCraftedFormula(const std::string& formulaID) { ++formulasCrafted[formulaID]; }
		void addCraftedCategory(CraftableTab category);

		FIELDS(CraftingStats, sacrificedCats, formulasCrafted, categoryCrafted)
	};

	struct MainhallStats {
		int touchedFlame = 0, stolenFromCats = 0, openedShowroom = 0, nightTimePlay = 0;

		FIELDS(MainhallStats, touchedFlame, stolenFromCats, openedShowroom, nightTimePlay)
	};

	struct MiniGameStats {
		struct MatchThree {
			int rocketUsed = 0, bombsUsed = 0, eggsUsed = 0;
			// Four places, so the index must lie between 0 and 3.
			std::array<int, 4> RewardTierCount{};

			// Combined tiles count for each of their halves, so the three counters together can
			// exceed the number of tiles used.
			void UseSpecialTile(TileType tile);

			FIELDS(MatchThree, rocketUsed, bombsUsed, eggsUsed, RewardTierCount)
		};
		struct Memory {
			// A record and not a sum: after runs of 3, 6 and 4 pairs it is 6.
			int highPairsInRow = 0;
			std::array<int, 4> RewardTierCount{};
			int TimesRushedFinish = 0, TimesTranquilFinish = 0;

			// Only the best counts.
			void setHighPairInRow(int pairs) { highPairsInRow = std::max(highPairsInRow, pairs); }

			FIELDS(Memory, highPairsInRow, RewardTierCount, TimesRushedFinish, TimesTranquilFinish)
		};
		MatchThree matchThree;
		Memory memory;

		FIELDS(MiniGameStats, matchThree, memory)
	};

	struct CatStats {
		struct CatCollectInfo {
			int collected = 0, dismissed = 0;

			FIELDS(CatCollectInfo, collected, dismissed)
		};
		int timesLeveledUp = 0;
		std::map<CatSettings::Rank, int> timesEvolvedDict;
		// Collected and dismissed heroes aren't set off against each other: +2 and then -1 give 2
		// collected and 1 dismissed.
		std::map<CatSettings::Grade, CatCollectInfo> collectedInfo;

		void addEvolve(CatSettings::Rank rank) { ++timesEvolvedDict[rank]; }
		// Like its namesake for currencies, it adds an entry at 0 for a grade not met before.
		CatCollectInfo& getInfo(CatSettings::Grade grade) { return collectedInfo[grade]; }
		void catCollectionChanged(CatSettings::Grade grade, int diffAmount);

		FIELDS(CatStats, timesLeveledUp, timesEvolvedDict, collectedInfo)
	};

	struct MiscellaneousStats {
		int dailyMissionsCompleted = 0, dailyMissionBoxOpened = 0, adsWatched = 0, memoryGamesPlayed = 0,
		    matchThreeGamesPlayed = 0;
		// Level 1 lies at index 0 and level 10 at index 9, so whoever counts must take one off the
		// level and stay within these ten.
		std::array<int, 10> questsByLevel{}; // won or lost; those of level 1 come first

		FIELDS(MiscellaneousStats, dailyMissionsCompleted, dailyMissionBoxOpened, adsWatched, memoryGamesPlayed,
		       matchThreeGamesPlayed, questsByLevel)
	};

	struct BoxOpenStats {
		int outfitBox = 0, eventRoulette = 0, basicContract = 0, eliteContract = 0, heroContract = 0;

		FIELDS(BoxOpenStats, outfitBox, eventRoulette, basicContract, eliteContract, heroContract)
	};

	struct EventStats {
		// One flag per season, in the order of the outfit rows in CraftedEventPlushie(), which
		// uses a row's index here. More rows than flags would write past the end.
		std::array<bool, 5> craftedEventPlushies{};
		int stolenFromAnniversarySkell = 0, enteredAnniversaryDesert = 0, usedAnniversaryArcane = 0;
		std::array<int, 3> givenTreats{};
		std::array<int, 5> cleanedUpTricks{};
		std::array<int, 3> blockedStation{};
		int givenChristmasGifts = 0, fakeChristmasGifts = 0;
		bool playedOnNewYears = false;
		int snowballs = 0, snowmanProgress = 0;
		int matchedPotions = 0, matchedLeaves = 0, matchedEggs = 0;
		int usedValentineNotes = 0;
		int easterEggs = 0, totalEasterEggs = 0, pollinated = 0, matchedEasterLeaves = 0, usedEasterShower = 0;
		int mythicStoryReading = 0, mythicFighting = 0, mythicCrafting = 0;
		int enteredSummerBeach = 0, gemsFromBeach = 0, goldFromBeach = 0;

		// Looks for which seasons' plushies the alchemists made by now.
		void CraftedEventPlushie();

		void mend();

		FIELDS(EventStats, craftedEventPlushies, stolenFromAnniversarySkell, enteredAnniversaryDesert,
		       usedAnniversaryArcane, givenTreats, cleanedUpTricks, blockedStation, givenChristmasGifts,
		       fakeChristmasGifts, playedOnNewYears, snowballs, snowmanProgress, matchedPotions, matchedLeaves,
		       matchedEggs, usedValentineNotes, easterEggs, totalEasterEggs, pollinated, matchedEasterLeaves,
		       usedEasterShower, mythicStoryReading, mythicFighting, mythicCrafting, enteredSummerBeach, gemsFromBeach,
		       goldFromBeach)
	};

	CurrencyStats currency;
	BattleStats battle;
	CraftingStats crafting;
	MainhallStats mainhall;
	MiniGameStats miniGame;
	CatStats cats;
	MiscellaneousStats misc;
	BoxOpenStats boxOpens;
	// Some of these are also raised from within BattleStats and CraftingStats, which go through
	// Player::instance() since they hold no link to this object.
	EventStats events;

private:
	// Covers the groups above except events, which has a mend of its own.
	void mend();

	FIELDS(PlayerStats, currency, battle, crafting, mainhall, miniGame, cats, misc, boxOpens, events)
};
