#pragma once

#include "avatar/CustomizePart.h"
#include "core/rewards/RewardTables.h"
#include "core/settings/Zevrin_PlatformSettings.h"
#include "engine/assets/Assets.h"
#include "engine/base/Curve.h"
#include "goals/daily/DailyQuest.h"
#include "shop/offers/FreeTimedOffer.h"

// A hero that hero boxes may hold: always, or while an event is live.
struct EventBoxCat {
	std::string catID;
	std::string eventID; // "NONE" for always

	FIELDS(EventBoxCat, catID, eventID)
};

// The economy: what levels need and what they hold, what quests may bring, what each day allows. Tables by level begin
// with level 0 and are read with atLevel().
class GarrisonSettings : public Asset {
public:
	struct BoxOutfit {
		std::string id;
		CustomizePart partType = CustomizePart::Face;
		int tickets = 0;

		FIELDS(BoxOutfit, id, partType, tickets)
	};

	static const GarrisonSettings& instance() { return Assets::settings<GarrisonSettings>(); }
	static const Zevrin_PlatformSettings& platformSettings() { return *instance().m_platformSettings; }
	static bool IsSteamVersion() { return platformSettings().m_isSteamVersion; }

	// Whether hero boxes hold it all year round.
	bool isAlwaysInBoxes(std::string_view typeId) const;

	// The garrison. Beyond the table a level needs 450 times itself, and the last entry.
	std::vector<int> expRequiredPerLevel{30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330};
	std::vector<int> sleepHallCapacity{2, 4, 6, 10};                      // heroes that may be out or about at once
	std::vector<int> iceboxLimitCost{2, 3, 5, 7, 10, 12, 14, 16, 18, 20}; // gems, for each next page of heroes

	// The stations of metal, wood and cloth, by their level: what a full one holds, the minutes until it is full, and
	// how much of its material the garrison can store.
	std::vector<int> m_CollectionFull{100, 200, 300, 400, 500};
	std::vector<float> m_CollectionTime{2, 4, 6, 8, 10};
	std::vector<int> m_RareFull{100, 200, 300, 400, 500};
	std::vector<int> m_CommonFull{400, 600, 800, 1000, 1200};

	// Embers and plushies that the garrison can hold; the first entry counts for all colours of embers.
	std::vector<int> m_SoulRareFull{6, 6};
	std::vector<int> m_SoulCommonFull{6, 6};
	std::vector<int> m_PlushiFull{10, 10, 10}; // red, green, blue

	// What a hero pays to reach its next rank, before its grade counts.
	std::vector<int> m_soulUpgradeCosts{1, 2, 3, 4, 5};
	std::vector<int> m_goldUpgradeCosts{100, 200, 300, 400, 500};

	// What heroes drop in the hall.
	float m_MaxLootBags = 10;
	int m_SmallPercent = 95;
	std::vector<int> m_BigBag{5, 11};
	std::vector<int> m_SmallBag{1, 3};

	int dailyQuestAmount = 3;
	int catShakeGoldMax = 100;
	std::vector<DailyQuest> m_dailyQuests;
	int firstSmallMonthlyGemAmount = 70;
	int smallMonthlyGemAmount = 20;
	int monthleyTokenAmount = 10;

	// What quests bring beside their own rewards, by chance. The curves multiply amounts by the quest's level.
	Curve m_MaterialLevelCurve, m_RareMaterialLevelCurve, m_SoulLevelCurve, m_RareSoulLevelCurve,
	    m_MythicTicketLevelCurve;
	Curve m_desktopGemLevelCurve; // the gems themselves
	int m_desktopGemTickets = 0;
	std::vector<RewardInfo> m_rewInfoList;
	std::vector<SoulInfo> m_soulInfoList;
	std::vector<RewardOrder> m_RewardOrderList;
	std::vector<RewardCapPerDay> m_capPerDay;
	std::vector<CatTicketChance> m_catTicketRewChance;

	// Heroes and looks of the boxes; the packer takes the heroes from their own table.
	std::vector<EventBoxCat> m_eventCatsInBoxes;
	std::vector<std::string> m_calendarCats;
	std::vector<BoxOutfit> m_boxOutfits;
	std::vector<Reward> m_duplicateOutfitRewardsGold, m_duplicateOutfitRewardsGem; // for a part that the player has

	std::vector<FreeTimedOffer> m_freeTimedOffers;

	Ref<Zevrin_PlatformSettings> m_platformSettings;
	std::string m_versionCode;
	int m_bundleVersionCode = 0;

	FIELDS(GarrisonSettings, expRequiredPerLevel, sleepHallCapacity, iceboxLimitCost, m_CollectionFull,
	       m_CollectionTime, m_RareFull, m_CommonFull, m_SoulRareFull, m_SoulCommonFull, m_PlushiFull,
	       m_soulUpgradeCosts, m_goldUpgradeCosts, m_MaxLootBags, m_SmallPercent, m_BigBag, m_SmallBag,
	       dailyQuestAmount, catShakeGoldMax, m_dailyQuests, firstSmallMonthlyGemAmount, smallMonthlyGemAmount,
	       monthleyTokenAmount, m_MaterialLevelCurve, m_RareMaterialLevelCurve, m_SoulLevelCurve, m_RareSoulLevelCurve,
	       m_MythicTicketLevelCurve, m_desktopGemLevelCurve, m_desktopGemTickets, m_rewInfoList, m_soulInfoList,
	       m_RewardOrderList, m_capPerDay, m_catTicketRewChance, m_eventCatsInBoxes, m_calendarCats, m_boxOutfits,
	       m_duplicateOutfitRewardsGold, m_duplicateOutfitRewardsGem, m_freeTimedOffers, m_platformSettings,
	       m_versionCode, m_bundleVersionCode)
};
