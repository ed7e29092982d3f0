#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Mend.h"
#include "goals/missions/Mission.h"
#include "goals/missions/MissionBase.h"

#include <memory>
#include <vector>

// The player's missions and their progress. The tutorial and the event pass have managers of their own kind, which
// decide where definitions come from. Every change asks for a save.
class MissionManager : public Referent {
public:
	// Hears a mission's id, and whether it is complete now.
	using Progressed = Action<int, bool>;
	// A repeating mission has the id of its definition, plus this.
	static constexpr int repeatingIdOffset = 10000;

	// A mission's life.
	virtual void createMission(int id);
	virtual void createRepeatingMission(const MissionBase* missionBase);
	virtual void updateMission(int id, int amount, const Progressed& callback);
	virtual void setMissionAmount(int id, int amount, const Progressed& callback);
	// After a claim or a skip. True asks the menu to close.
	virtual bool destroyMission(int id, bool skip);
	// Drops the missions that this version of the game has no definition for.
	void validateAndCleanupMissions();

	// Definitions. Null where there is none.
	virtual const MissionBase* getMissionResourceWithId(int id) const;
	// Of the current missions, each under the id by which it is counted. A repeating one comes without its reward.
	virtual std::vector<MissionBase> getMissionResourcesWithType(MissionType mt) const;

	// Progress.
	const std::vector<std::unique_ptr<Mission>>& getCurrentMissions() const { return m_currentMissions; }
	Ref<Mission> getMission(int id) const;
	bool isMissionComplete(int id) const;

	// One mission may be skipped on each day; the time is when the next may.
	bool canSkip() const;
	DateTime getSkipTime() const { return m_skipTime.date().addDays(1); }

	void setUsingRepeatingMissions(bool isUsing);
	bool isUsingRepeatingMissions() const { return m_usingRepeatingMissions; }
	int getCurrentMaxIndex() const { return m_currentMaxIndex; }
	void increaseCurrentMaxIndex() { ++m_currentMaxIndex; }
	void SetCurrentMaxIndex(int index) { m_currentMaxIndex = index; }

	std::vector<std::unique_ptr<Mission>> m_currentMissions; // in the order of the slots
	int m_currentMaxIndex = 0;                               // the next definition to hand out
	DateTime m_skipTime;
	bool m_usingRepeatingMissions = false;

protected:
	virtual void logMissionEvent(int id, const std::string& missionState) const;
	void removeMission(int id);

private:
	void mend() { Mend::counts(m_currentMaxIndex); }

	FIELDS(MissionManager, m_currentMissions, m_currentMaxIndex, m_skipTime, m_usingRepeatingMissions)
};
