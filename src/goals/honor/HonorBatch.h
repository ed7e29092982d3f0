#pragma once

#include "engine/base/Event.h"
#include "goals/honor/HonorMission.h"

#include <vector>

class CatData;

// The week's honor missions. A new batch takes the place of the last every seven days from the day the game began.
class HonorBatch {
public:
	static bool isUnlocked();
	// Draws the new batch when it is due, once however many weeks have passed. Handles to the old missions go empty.
	static void CheckReset();
	static inline Event<> OnReset;
	// Earlier versions asked for legends, too, and legends stay: somebody else takes the place of each.
	static void replaceLegends();

	static std::vector<Ref<HonorMission>> missions();
	static int completedCount();
	// The heroes of the right kind: those who are free to go first, and the higher levels first among them.
	static std::vector<Ref<CatData>> GetEligibleCatsForMission(const HonorMission& mission);
	// The hero leaves for good. False, with nothing changed, for a mission that is done or gone, or a hero who can't
	// go.
	static bool deliver(Ref<HonorMission> mission, int heroId);
};
