#pragma once

#include "core/production/MaterialManagerSave.h"
#include "core/rewards/RewardEnum.h"
#include "engine/base/Event.h"

// The three stations that produce metal, wood and cloth. They fill up while nobody looks, and one that is left alone
// for long pays several times over.
//
// The document shows it empty: when each station was last collected is kept apart.
class MaterialManager : public Referent {
public:
	MaterialManager() { m_MaterialManagerSave.Init(); }

	// In each second of the main hall: how long ago a material's station was collected, and whether it has something.
	Event<TimeSpan, RewardEnum> onTimeTick;
	Event<RewardEnum> onTimeComplete;
	// From now until the scene changes.
	void regTimerListener();
	void unRegTimerListener();
	void updateTime();

	// What waits at a material's station, or -1 when it isn't worth a walk.
	int calculateCollected(RewardEnum material) const;
	TimeSpan timeSinceCollected(RewardEnum material) const;
	// A station that is left for eight times its filling time pays twice, and once more for each further four, up to
	// five times.
	static int overtimeFactor(int minutes, int minutesToFill);
	// Takes what waits and starts the station anew.
	void giveRewards(RewardEnum mat, int amount);
	void giveMat(RewardEnum index, int amount);
	// Sets any amount of the treasury but those of events. Returns what fits, or -1 for other kinds.
	int SetMaterialAmount(RewardEnum type, int newAmount);

	MaterialManagerSave m_MaterialManagerSave;

private:
	static int getIndex(RewardEnum material);

	FIELDS(MaterialManager)
};
