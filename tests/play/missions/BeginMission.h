#pragma once

#include "core/Player.h"
#include "goals/missions/MissionManagerIngame.h"
#include "goals/missions/MissionSettings.h"

// Puts a mission into the first slot, as if those before it had been claimed.
inline const Mission& beginMission(int id) {
	MissionManager& missions = Player::instance().missionManager;
	missions.m_currentMissions.clear();
	missions.SetCurrentMaxIndex(id);
	MissionManagerIngame::instance().addMissions();
	return *missions.getCurrentMissions().front();
}

// The first with this text.
inline const Mission& beginMission(std::string_view text) {
	const auto& missions = MissionSettings::instance().m_missions;
	return beginMission(std::ranges::find(missions, joined("mission_", text), &MissionBase::m_description)->m_id);
}
