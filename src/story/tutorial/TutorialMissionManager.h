#pragma once

#include "goals/missions/MissionManager.h"

#include <algorithm>
#include <map>
#include <set>

// The missions that teach a new player the game: which are current, which are claimed, and which gates were passed.
class TutorialMissionManager : public MissionManager {
public:
	void createMission(int id) override;
	// True when a dialog follows the claim, or the tutorial has ended with it.
	bool destroyMission(int id, bool skip) override;
	const MissionBase* getMissionResourceWithId(int id) const override;
	// A mission was claimed.
	Event<> onMissionComplete;

	// Once the tutorial is over, every one of its missions counts as completed.
	bool hasCompletedMission(int missionID) const;
	bool isMissionActive(int missionID) const {
		return std::ranges::count(m_currentMissions, missionID, &Mission::m_id) > 0;
	}

	// A guide may let other missions begin before its own is done.
	bool hasTriggeredMission(int missionID) const { return m_triggeredMissions.contains(missionID); }
	void addTriggeredMission(int missionID);

	// The caller saves.
	void addPressedGateButton(int missionID, int gateIndex);
	bool hasPressedGateButton(int missionID, int buttonID) const;
	Event<int, int> onGateOpened; // the mission, and the button

private:
	void logMissionEvent(int id, const std::string& missionState) const override;

	std::set<int> m_completedMissions;
	std::map<int, std::vector<int>> m_gateButtonsPressed; // by mission
	std::set<int> m_triggeredMissions;

	FIELDS(TutorialMissionManager, m_completedMissions, m_gateButtonsPressed, m_triggeredMissions)
};
