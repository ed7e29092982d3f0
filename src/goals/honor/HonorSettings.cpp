/*
 * Draws a batch of honor missions, sets what they pay and gathers what honor buys.
 * CreateMissionBatch takes a count for each difficulty, finds the template of that difficulty and
 * draws every demand from its ranges. It then sorts by RewardFromMission, so a change to the
 * curves changes the order of the batch as well as the pay. The shop joins its standing list with
 * the one itemsOfEvent picks.
 */
#include "goals/honor/HonorSettings.h"

#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/book/CateDexSettings.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopItem.h"

#include <algorithm>

LISTED(HonorSettings)

namespace {
// The + 1 is there because range leaves out its upper end: levels 1 to 5 become range(1, 6), which
// can give 5. The casts let the same draw serve grades and ranks.
template<class Value> Value drawBetween(Value least, Value most) {
	return static_cast<Value>(Random::shared().range(static_cast<int>(least), static_cast<int>(most) + 1));
}

std::unique_ptr<HonorMission> CreateMissionFromTemplate(const HonorMissionTemplate& ranges, int missionID) {
	auto mission = std::make_unique<HonorMission>();
	mission->missionID = missionID;
	mission->minCatLevel = drawBetween(ranges.minCatLevel, ranges.maxCatLevel);
	mission->minCatGrade = drawBetween(ranges.minCatGrade, ranges.maxCatGrade);
	mission->minCatEvolution = drawBetween(ranges.minCatEvolution, ranges.maxCatEvolution);
	// The draw gives 0 to 99, so a chance of 0 names nobody and 100 asks for a name each time. The
	// name may still come back empty, and then the mission is open to anyone.
	if (Random::shared().range(0, 100) < ranges.specificCatChance)
		mission->catBaseType = HonorSettings::drawKnownHero(mission->minCatGrade);
	return mission;
}

// Works on its own copy, so the lists in the settings keep their order. Items of equal price stay
// as they were listed.
std::vector<Ref<ShopItem>> dearestFirst(std::vector<Ref<ShopItem>> items) {
	std::ranges::stable_sort(items, std::greater(), [](const Ref<ShopItem>& item) { return item->price; });
	return items;
}
} // namespace

std::string HonorSettings::drawKnownHero(CatSettings::Grade grade) {
	constexpr int mostDraws = 10;
	CatTypeDatabase& heroes = CatTypeDatabase::instance();
	Ref<CatType> type = heroes.getRandomCollectedByGrade(grade);
	if (!type && grade != CatSettings::Grade::Common) {
		Log::warning("No collected cats of grade ", grade, " for Honor mission, falling back to Common cats");
		type = heroes.getRandomCollectedByGrade(CatSettings::Grade::Common);
	}
	// Looks at up to ten heroes, the first draw included, and takes the first who is no legend.
	// The limit keeps a collection of nothing but legends from looping forever, and a draw that
	// finds nobody ends the search early.
	for (int draws = 1; type && draws <= mostDraws; ++draws) {
		if (!CateDexSettings::instance().isLegend(type->baseType)) return type->baseType;
		type = heroes.getRandomCollectedByGrade(grade);
	}
	Log::warning("No collected cats available for Honor mission, skipping specific cat requirement");
	return "";
}

std::vector<std::unique_ptr<HonorMission>> HonorSettings::CreateMissionBatch() const {
	using enum HonorMissionDifficulty;
	std::vector<std::unique_ptr<HonorMission>> batch;
	for (const auto& [difficulty, count] : {std::pair{VeryHard, m_veryHardMissions},
	                                        {Hard, m_hardMissions},
	                                        {Normal, m_normalMissions},
	                                        {Easy, m_easyMissions},
	                                        {VeryEasy, m_veryEasyMissions}}) {
		const auto ranges = std::ranges::find(missionTemplates, difficulty, &HonorMissionTemplate::missionDifficulty);
		// The ID is the place in the batch before sorting, so IDs are unique within a batch but
		// don't follow its final order. A difficulty without a template adds nothing.
		for (int i = 0; i < count && ranges != missionTemplates.end(); ++i)
			batch.push_back(CreateMissionFromTemplate(*ranges, static_cast<int>(batch.size())));
	}
	std::ranges::stable_sort(batch, std::greater(),
	                         [this](const auto& mission) { return RewardFromMission(*mission); });
	return batch;
}

int HonorSettings::RewardFromMission(const HonorMission& mission) const {
	// Each curve's value loses its fraction before the sum is made, so 2.6 and 1.7 add up to 3,
	// not 4.
	const auto at = [](const Curve& curve, auto value) { return static_cast<int>(curve(static_cast<float>(value))); };
	return at(m_gradeCurve, mission.minCatGrade) + at(m_levelCurve, mission.minCatLevel) +
	       at(m_evolutionCurve, mission.minCatEvolution) +
	       (mission.catBaseType.empty() ? 0 : at(m_specificCatBonusByGradeCurve, mission.minCatGrade));
}

int HonorSettings::bonusBetween(int completedBefore, int completed) const {
	int honor = 0;
	for (std::size_t i = 0; i < m_bonusThresholds.size(); ++i) {
		// The lower end is left out and the upper one counts, so a threshold isn't paid twice.
		// With thresholds 3, 6 and 10, going from 2 to 6 pays the first two, and going on from 6
		// to 7 pays nothing.
		if (completedBefore < m_bonusThresholds[i] && m_bonusThresholds[i] <= completed)
			honor += m_bonusRewardsAmount.at(i);
	}
	return honor;
}

std::vector<Ref<ShopItem>> HonorSettings::shopItems() const {
	std::vector<Ref<ShopItem>> items = dearestFirst(m_shopItems);
	std::ranges::copy(dearestFirst(itemsOfEvent()), std::back_inserter(items));
	return items;
}

const std::vector<Ref<ShopItem>>& HonorSettings::itemsOfEvent() const {
	using enum ZevrinEventManager::EventType;
	// The result is a reference, so the empty list has to outlive the call.
	static const std::vector<Ref<ShopItem>> none;
	static const std::map<ZevrinEventManager::EventType, std::vector<Ref<ShopItem>> HonorSettings::*> lists{
	    {Valentine, &HonorSettings::m_shopItemsValentine},
	    {Easter, &HonorSettings::m_shopItemsEaster},
	    {Rezaroveze, &HonorSettings::m_shopItemsRezaroVeze},
	    {Summer, &HonorSettings::m_shopItemsSummer},
	    {Anniversary, &HonorSettings::m_shopItemsAnniversary},
	    {Halloween, &HonorSettings::m_shopItemsHalloween},
	    {Winter, &HonorSettings::m_shopItemsWinter}};
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	return event && lists.contains(event->m_type) ? this->*lists.at(event->m_type) : none;
}
