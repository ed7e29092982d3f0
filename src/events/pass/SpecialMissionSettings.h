#pragma once

#include "engine/assets/Assets.h"
#include "story/tutorial/TutorialMission.h"

// The steps of the event pass, for each kind of event.
class SpecialMissionSettings : public Asset {
public:
	// One step. The reward of its first mission is the free one, that of its second the premium one.
	struct MissionPool {
		std::string missionName; // its title, in the sheet Game
		std::vector<TutorialMission> missions;

		// Null where the step has none.
		const TutorialMission* premiumMission() const;

		FIELDS(MissionPool, missionName, missions)
	};

	struct SpecialMissionGroup {
		// Both are null past the end.
		const MissionPool* getMissionPool(int id) const;
		const TutorialMission* getMission(int poolId, int missionId) const;
		// Whether the player may take part in this year's event.
		bool isAvailable(const std::string& eventName) const;
		int stepCount() const { return static_cast<int>(missionPools.size()); }

		std::string groupName; // the event's kind
		int requiredLevel = 0;
		int requiredPlayTime = 0; // whole days since the game was begun
		std::vector<MissionPool> missionPools;

		FIELDS(SpecialMissionGroup, groupName, requiredLevel, requiredPlayTime, missionPools)
	};

	static const SpecialMissionSettings& instance() { return Assets::settings<SpecialMissionSettings>(); }

	// The live event's, or null.
	const SpecialMissionGroup* currentGroup() const;
	// By an event's kind or name; null when there is none.
	const SpecialMissionGroup* GetCurrentEventGroup(const std::string& eventName) const;

	std::vector<SpecialMissionGroup> missionGroups;

	FIELDS(SpecialMissionSettings, missionGroups)
};
