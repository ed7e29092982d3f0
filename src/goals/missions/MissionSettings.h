#pragma once

#include "engine/assets/Assets.h"
#include "goals/missions/MissionBase.h"

// The missions that follow the tutorial, in the order in which they are handed out.
class MissionSettings : public Asset {
public:
	static const MissionSettings& instance() { return Assets::settings<MissionSettings>(); }

	bool hasMission(int id) const { return id >= 0 && id < std::ssize(m_missions); }
	// Null, and reported, for an id that there isn't.
	const MissionBase* getMissionBase(int id) const;
	bool hasRepeatingMissions() const { return !m_repeatableMissionIds.empty(); }
	const MissionBase* getRandomRepeatingMission() const;

	std::vector<MissionBase> m_missions;     // a mission's id is its place in this list
	std::vector<int> m_repeatableMissionIds; // they come back once the list is used up

	FIELDS(MissionSettings, m_missions, m_repeatableMissionIds)
};
