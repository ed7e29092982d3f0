/*
 * Finds mission definitions by id, which is also their index, and draws repeating ones at random;
 * the pointers lead into m_missions and hold only while that list stays unchanged.
 */
#include "goals/missions/MissionSettings.h"

#include "engine/base/Random.h"
#include "services/GameAnalyticsManager.h"

LISTED(MissionSettings)

const MissionBase* MissionSettings::getMissionBase(int id) const {
	if (hasMission(id)) return &m_missions[id];
	Log::info("MissionSettings getMission(int) id is too big!");
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Warning,
	                                    joined("Mission ID out of range: ", id, " (max: ", m_missions.size(), ")"));
	return nullptr;
}

// Null without repeating missions, and also when the drawn id has no place in the list.
const MissionBase* MissionSettings::getRandomRepeatingMission() const {
	return hasRepeatingMissions() ? getMissionBase(Random::shared().pick(m_repeatableMissionIds)) : nullptr;
}
