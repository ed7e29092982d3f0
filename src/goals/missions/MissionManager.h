#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Mend.h"
#include "goals/missions/Mission.h"

#include <memory>
#include <vector>

// The player's missions and their progress. The tutorial and the event pass have managers of their own kind.
class MissionManager : public Referent {
public:
	std::vector<std::unique_ptr<Mission>> m_currentMissions;
	int m_currentMaxIndex = 0;
	DateTime m_skipTime;
	bool m_usingRepeatingMissions = false;

private:
	void mend() { Mend::counts(m_currentMaxIndex); }

	FIELDS(MissionManager, m_currentMissions, m_currentMaxIndex, m_skipTime, m_usingRepeatingMissions)
};
