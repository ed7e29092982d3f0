#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/Curve.h"
#include "goals/honor/HonorMission.h"

class ShopItem;

ENUM(HonorMissionDifficulty, VeryEasy, Easy, Normal, Hard, VeryHard)

// What the missions of one difficulty may ask for. Ranges include both ends.
struct HonorMissionTemplate {
	HonorMissionDifficulty missionDifficulty = HonorMissionDifficulty::VeryEasy;
	int specificCatChance = 0; // in percent
	int minCatLevel = 1, maxCatLevel = 5;
	CatSettings::Grade minCatGrade = CatSettings::Grade::Common, maxCatGrade = CatSettings::Grade::Rare;
	CatSettings::Rank minCatEvolution = CatSettings::Rank::Common, maxCatEvolution = CatSettings::Rank::Rare;

	FIELDS(HonorMissionTemplate, missionDifficulty, specificCatChance, minCatLevel, maxCatLevel, minCatGrade,
	       maxCatGrade, minCatEvolution, maxCatEvolution)
};

// How a week's honor missions are drawn, what they pay, and what honor buys.
class HonorSettings : public Asset {
public:
	static const HonorSettings& instance() { return Assets::settings<HonorSettings>(); }

	// The best paid first.
	std::vector<std::unique_ptr<HonorMission>> CreateMissionBatch() const;
	// One whom the player has met, of a lower grade if need be. Empty when there is nobody, or only legends, who stay.
	static std::string drawKnownHero(CatSettings::Grade grade);
	int RewardFromMission(const HonorMission& mission) const;
	// The bonuses of the thresholds that are passed on the way from one count of completed missions to another.
	int bonusBetween(int completedBefore, int completed) const;
	// What is always sold, then what the live event adds; the dearest of each first.
	std::vector<Ref<ShopItem>> shopItems() const;

	int m_minGuildLevel = 30;
	std::vector<int> m_bonusThresholds, m_bonusRewardsAmount; // rising; the last one is the whole batch

private:
	const std::vector<Ref<ShopItem>>& itemsOfEvent() const;

	int m_veryHardMissions = 3, m_hardMissions = 2, m_normalMissions = 2, m_easyMissions = 2, m_veryEasyMissions = 1;
	Curve m_levelCurve, m_gradeCurve, m_evolutionCurve, m_specificCatBonusByGradeCurve;
	std::vector<Ref<ShopItem>> m_shopItems, m_shopItemsAnniversary, m_shopItemsHalloween, m_shopItemsWinter,
	    m_shopItemsValentine, m_shopItemsEaster, m_shopItemsRezaroVeze, m_shopItemsSummer;
	std::vector<HonorMissionTemplate> missionTemplates;

	FIELDS(HonorSettings, m_minGuildLevel, m_veryHardMissions, m_hardMissions, m_normalMissions, m_easyMissions,
	       m_veryEasyMissions, m_levelCurve, m_gradeCurve, m_evolutionCurve, m_specificCatBonusByGradeCurve,
	       m_bonusThresholds, m_bonusRewardsAmount, m_shopItems, m_shopItemsAnniversary, m_shopItemsHalloween,
	       m_shopItemsWinter, m_shopItemsValentine, m_shopItemsEaster, m_shopItemsRezaroVeze, m_shopItemsSummer,
	       missionTemplates)
};
