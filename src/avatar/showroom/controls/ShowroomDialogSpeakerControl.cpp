/*
 * Copies the speaker's state into the widgets, while the expression button writes straight back to
 * the speaker.
 */
#include "avatar/showroom/controls/ShowroomDialogSpeakerControl.h"

#include "frame/menus/IndexButton.h"

LISTED(ShowroomDialogSpeakerControl)

void ShowroomDialogSpeakerControl::show() {
	// A speaker without expressions still counts as having one.
	m_expressionButton->Setup(speaker().expression(), std::max(speaker().expressionCount(), 1),
	                          {&speaker(), &ShowroomDialogSpeakerDisplay::setExpression});
	m_toggleButton->setInteractable(speaker().isCroppable());
	m_onMark->setActive(speaker().showsBody());
}

void ShowroomDialogSpeakerControl::toggleBody() {
	speaker().showBody(!speaker().showsBody());
	changed();
}
