#pragma once

#include "goals/missions/MissionManagerIngame.h"

// Counts for the missions of the event pass. It follows the schedule second by second, so that a pass ends with its
// event and the next one begins at its midnight, whatever the player is doing.
class SpecialMissionManagerIngame : public MissionManagerIngame {
public:
	static SpecialMissionManagerIngame& instance();

	void PlayerLoadedCallback() override;
	// Turns to the live event's pass, and makes the missions of its present step. None are made during the tutorial.
	void addMissions() override;

private:
	void created() override;
	void initMissions() override;
	// The hall's button finds out by itself.
	void MissionCompleteCallback(int, bool) override {}

	FIELDS(SpecialMissionManagerIngame)
};
