#pragma once

#include "goals/missions/MissionManager.h"

#include <map>
#include <set>

// The missions that teach a new player the game.
class TutorialMissionManager : public MissionManager {
public:
	// Once the tutorial is over, every one of its missions counts as completed.
	bool hasCompletedMission(int missionID) const;

private:
	std::set<int> m_completedMissions;
	std::map<int, std::vector<int>> m_gateButtonsPressed; // by mission
	std::set<int> m_triggeredMissions;

	FIELDS(TutorialMissionManager, m_completedMissions, m_gateButtonsPressed, m_triggeredMissions)
};
