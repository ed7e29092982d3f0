#include "story/tutorial/TutorialMissionManager.h"

#include "core/Player.h"

LISTED(TutorialMissionManager)

bool TutorialMissionManager::hasCompletedMission(int missionID) const {
	return m_completedMissions.contains(missionID) || !Player::instance().tutManager.m_isTutorial;
}

