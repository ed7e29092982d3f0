/*
 * Declares the control that fits only dialog speakers, and reaches its target as one through
 * speaker().
 */
#pragma once

#include "avatar/showroom/ShowroomDialogSpeakerDisplay.h"
#include "avatar/showroom/controls/ShowroomControl.h"

// A speaker's expression, and whether the body shows.
class ShowroomDialogSpeakerControl : public ShowroomControl {
public:
	void toggleBody();

private:
	bool fits(Ref<ShowroomObject> target) const override { return bool(target.as<ShowroomDialogSpeakerDisplay>()); }
	void show() override;
	// Needs a target that is a speaker. fits() has checked that before show() runs, but a hidden
	// control has none.
	ShowroomDialogSpeakerDisplay& speaker() const { return *m_target.as<ShowroomDialogSpeakerDisplay>(); }

	Ref<IndexButton> m_expressionButton;
	Ref<Button> m_toggleButton;
	Ref<Object> m_onMark;

	FIELDS(ShowroomDialogSpeakerControl, m_expressionButton, m_toggleButton, m_onMark)
	OPERATIONS(ShowroomDialogSpeakerControl, toggleBody)
};
