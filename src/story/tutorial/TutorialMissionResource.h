#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/TextId.h"
#include "engine/data/Fields.h"

#include <map>

class TutorialMission;

// The name by which conditions, gates and guides know a tutorial mission. It says when the mission may begin, and by
// which steps the player is led to its goal.
class TutorialMissionResource : public Asset {
public:
	struct MissionCondition {
		CLASS_ENUM(ConditionType, NONE, Mission, Level, Trigger)
		CLASS_ENUM(IfType, AND, OR)

		bool hasFulfilled() const;

		ConditionType conditionType = ConditionType::NONE;
		Ref<TutorialMissionResource> missionResource; // claimed, or triggered by one of its guides
		int conditionLevel = 0;                       // of the garrison
		IfType ifType = IfType::AND;                  // joins it to the next condition

		FIELDS(MissionCondition, conditionType, missionResource, conditionLevel, ifType)
	};

	// The mission that uses it, which there must be.
	const TutorialMission& getMissionBase() const;
	bool hasBeenMet() const;
	bool hasCompleted() const;
	bool hasBeenTriggered() const;
	bool isCurrent() const;
	// A step's number; -1 for one that the mission doesn't have.
	int getGuideIndex(const std::string& guideId) const;

	std::vector<MissionCondition> missionConditions; // only the last two count
	std::vector<std::string> guideStrings;
	std::map<std::string, TextId> m_hints; // by step, where the guide's own words don't fit this mission

	FIELDS(TutorialMissionResource, missionConditions, guideStrings, m_hints)
};
