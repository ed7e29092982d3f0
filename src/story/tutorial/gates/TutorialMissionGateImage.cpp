/*
 * Shows a gate's state on a picture, and drops the highlight when the mission manager reports that
 * the matching button was pressed.
 */
#include "story/tutorial/gates/TutorialMissionGateImage.h"

#include "core/Player.h"

LISTED(TutorialMissionGateImage)

void TutorialMissionGateImage::setLockedLook(bool isLocked) {
	m_hideImage ? m_image->object()->setActive(!isLocked) : setGrey(m_image, isLocked);
}

void TutorialMissionGateImage::invite() {
	if (!awaitsPress(m_gateIndex)) return;
	AddHighlight();
	Player::instance().tutManager.m_missionManager.onGateOpened.add(this, &TutorialMissionGateImage::onGateOpened);
}

void TutorialMissionGateImage::onGateOpened(int missionId, int gateIndex) {
	// Two missions may use the same number, so both values must match.
	if (missionId == missionID() && gateIndex == m_gateIndex) RemoveHighlight();
}
