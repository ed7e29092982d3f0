/*
 * Finds tutorial missions by id, by asset or by what may begin next, and sets a rule on the assets
 * that each mission names. The lookups share one search that stops at the first fit, so the order
 * of the list decides which of several ready missions comes first.
 */
#include "story/tutorial/TutorialMissionSettings.h"

#include "engine/assets/Rules.h"
#include "heroes/definitions/CatType.h"
#include "quests/QuestType.h"
#include "shop/ShopItem.h"

#include <algorithm>

LISTED(TutorialMission)
LISTED(TutorialMissionSettings)

namespace {
const Rule<TutorialMission> s_lessonRule([](const TutorialMission& lesson) {
	Rules::demandAsset<QuestType>(lesson.m_questID);
	Rules::demandAsset<ShopItem>(lesson.m_shopItem);
	// A mission without a cat leaves the name empty, and no id is built from it.
	if (!lesson.catString.empty())
		Rules::demandAsset<CatType>(CatType::idAt(lesson.catString, CatSettings::Rank::Common));
});

// The result points into the vector itself, so it holds only until the vector changes.
template<class Fits> const TutorialMission* firstThat(const std::vector<TutorialMission>& missions, Fits fits) {
	const auto found = std::ranges::find_if(missions, fits);
	return found == missions.end() ? nullptr : &*found;
}
} // namespace

const TutorialMission* TutorialMissionSettings::getMission(int id) const {
	return firstThat(tutorialMissions, [id](const TutorialMission& mission) { return mission.m_id == id; });
}

const TutorialMission*
TutorialMissionSettings::getMissionFromResource(const TutorialMissionResource& missionResource) const {
	return firstThat(tutorialMissions,
	                 [&](const TutorialMission& mission) { return mission.missionResource.get() == &missionResource; });
}

const TutorialMission* TutorialMissionSettings::getNextMission() const {
	return firstThat(tutorialMissions, [](const TutorialMission& mission) {
		const TutorialMissionResource& resource = *mission.missionResource;
		// If 1 is claimed, 2 is current, 3 waits for the claim of 2 and 4 has no conditions, this
		// passes over 3 and gives 4.
		return !resource.hasCompleted() && !resource.isCurrent() && resource.hasBeenMet();
	});
}

bool TutorialMissionSettings::isFirstBox(const std::string& itemId) {
	return itemId == "contract.novice" && instance().m_francisBoxMission->isCurrent();
}
