#pragma once

#include "battle/EnemyPrefab.h"
#include "core/rewards/RewardEnum.h"
#include "engine/data/Fields.h"
#include "goals/missions/MissionBase.h"
#include "hall/alchemy/AlchemyCraftables.h"
#include "heroes/CatSettings.h"
#include "minigames/matchthree/TileType.h"

#include <array>
#include <map>
#include <string>

// All that the player ever did, counted.
class PlayerStats {
public:
	struct CurrencyStats {
		struct CurrencyStatInfo {
			int gain = 0, spend = 0;

			FIELDS(CurrencyStatInfo, gain, spend)
		};
		std::map<RewardEnum, CurrencyStatInfo> currencyInfo, materialConverter;

		FIELDS(CurrencyStats, currencyInfo, materialConverter)
	};

	struct BattleStats {
		int ultUses = 0;
		std::map<std::string, int> battleUltimatesUsed;
		std::map<std::string, int> battleSceneEntered, battleSceneKills; // by background
		std::map<AlchemyCraftables, int> battleItemsUsed;                // quest buffs too
		std::map<EnemyPrefab, int> totalEnemiesDefeated;

		FIELDS(BattleStats, ultUses, battleUltimatesUsed, battleSceneEntered, battleSceneKills, battleItemsUsed,
		       totalEnemiesDefeated)
	};

	struct CraftingStats {
		int sacrificedCats = 0;
		std::map<std::string, int> formulasCrafted;
		std::map<CraftableTab, int> categoryCrafted;

		FIELDS(CraftingStats, sacrificedCats, formulasCrafted, categoryCrafted)
	};

	struct MainhallStats {
		int touchedFlame = 0, stolenFromCats = 0, openedShowroom = 0, nightTimePlay = 0;

		FIELDS(MainhallStats, touchedFlame, stolenFromCats, openedShowroom, nightTimePlay)
	};

	struct MiniGameStats {
		struct MatchThree {
			int rocketUsed = 0, bombsUsed = 0, eggsUsed = 0;
			std::array<int, 4> RewardTierCount{};

			FIELDS(MatchThree, rocketUsed, bombsUsed, eggsUsed, RewardTierCount)
		};
		struct Memory {
			int highPairsInRow = 0;
			std::array<int, 4> RewardTierCount{};
			int TimesRushedFinish = 0, TimesTranquilFinish = 0;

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
		std::map<CatSettings::Grade, CatCollectInfo> collectedInfo;

		FIELDS(CatStats, timesLeveledUp, timesEvolvedDict, collectedInfo)
	};

	struct MiscellaneousStats {
		int dailyMissionsCompleted = 0, dailyMissionBoxOpened = 0, adsWatched = 0, memoryGamesPlayed = 0,
		    matchThreeGamesPlayed = 0;

		FIELDS(MiscellaneousStats, dailyMissionsCompleted, dailyMissionBoxOpened, adsWatched, memoryGamesPlayed,
		       matchThreeGamesPlayed)
	};

	struct BoxOpenStats {
		int outfitBox = 0, eventRoulette = 0, basicContract = 0, eliteContract = 0, heroContract = 0;

		FIELDS(BoxOpenStats, outfitBox, eventRoulette, basicContract, eliteContract, heroContract)
	};

	struct EventStats {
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
	EventStats events;

	FIELDS(PlayerStats, currency, battle, crafting, mainhall, miniGame, cats, misc, boxOpens, events)
};
