#pragma once

#include "engine/interface/Button.h"
#include "frame/bars/ProgressMark.h"

// A mark whose reward is claimed, and can be looked at before.
class EventProgressMark : public ProgressMark {
public:
	void InitMark(const ProgressMarkInfo& info) override;
	void SetClaimed(bool set) override;

private:
	Color claimColor;
	Ref<Object> claimedParent;
	Ref<Button> button; // may be unset

	FIELDS(EventProgressMark, claimColor, claimedParent, button)
};
