#pragma once

#include "engine/assets/Assets.h"
#include "story/tutorial/TutorialMission.h"

// The whole tutorial. The claim of its last mission ends it.
class TutorialMissionSettings : public Asset {
public:
	static const TutorialMissionSettings& instance() { return Assets::settings<TutorialMissionSettings>(); }

	// Null where there is none.
	const TutorialMission* getMission(int id) const;
	const TutorialMission* getMissionFromResource(const TutorialMissionResource& missionResource) const;
	// The first that is neither claimed nor current, and may begin.
	const TutorialMission* getNextMission() const;
	int lastMissionId() const { return tutorialMissions.back().m_id; }
	// Whether this is the box of the lesson on recruiting, which holds Poppy and takes no second tap.
	static bool isFirstBox(const std::string& itemId);

	Ref<TutorialMissionResource> m_francisBoxMission;
	std::vector<TutorialMission> tutorialMissions;

	FIELDS(TutorialMissionSettings, m_francisBoxMission, tutorialMissions)
};
