#include "story/tutorial/TutorialMissionSettings.h"

#include <algorithm>

LISTED(TutorialMission)
LISTED(TutorialMissionSettings)

namespace {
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
		return !resource.hasCompleted() && !resource.isCurrent() && resource.hasBeenMet();
	});
}

bool TutorialMissionSettings::isFirstBox(const std::string& itemId) {
	return itemId == "contract.novice" && instance().m_francisBoxMission->isCurrent();
}
