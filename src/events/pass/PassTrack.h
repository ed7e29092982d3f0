#pragma once

#include "events/pass/SeasonPrize.h"
#include "events/pass/SpecialMissionSettings.h"

class SpecialMissionManager;

// The player's way along the saved pass, whether or not its event is still live: what can be claimed, and claiming it.
// Made for a moment, where it is needed.
class PassTrack {
public:
	// What one claim has given. Either prize may be nothing.
	struct Claim {
		SeasonPrize free, premium;
		Ref<CutsceneDialog> dialog;
	};

	PassTrack();

	// Null without a pass, and after its last step.
	const SpecialMissionSettings::MissionPool* step() const;
	bool isStepComplete() const;
	// The premium pass was bought after steps whose premium rewards are still to be paid.
	bool owesPremium() const;
	bool canClaim() const { return owesPremium() || isStepComplete(); }
	// The amounts for which the next claim needs room in the stores. Those of the premium pass are never lost.
	std::vector<Reward> nextFreeRewards() const;
	// Pays the oldest reward that is owed, or else the step's, and saves. The next step's missions aren't made here.
	// Of what nobody asked for, nothing may be lost to full stores.
	Claim claim(bool losesNothing = false);

private:
	SeasonPrize oldestOwedPremium() const;
	SeasonPrize payOwedPremium();

	SpecialMissionManager& m_pass;
	const SpecialMissionSettings::SpecialMissionGroup* m_group;
};
