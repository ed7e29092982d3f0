/*
 * Sets up a mark with an optional preview button, and switches its look between claimed and
 * unclaimed.
 */
#include "frame/bars/EventProgressMark.h"

LISTED(EventProgressMark)

void EventProgressMark::InitMark(const ProgressMarkInfo& info) {
	ProgressMark::InitMark(info);
	if (!button) return;
	// Without a preview the button cannot be pressed.
	button->setInteractable(bool(info.preview));
	button->OnClick.add(info.preview);
}

void EventProgressMark::SetClaimed(bool set) {
	claimedParent->setActive(set);
	if (markText) markText->object()->setActive(!set);
	markImage->setColor(set ? claimColor : Color());
}
