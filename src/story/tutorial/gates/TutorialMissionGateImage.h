#pragma once

#include "engine/interface/Image.h"
#include "story/tutorial/gates/TutorialMissionGate.h"

// A gate on a picture, which is grey or hidden while it is locked, and then highlighted until the button that belongs
// to it is pressed.
class TutorialMissionGateImage : public TutorialMissionGate {
	void lock() override { setLockedLook(true); }
	void unlock() override { setLockedLook(false); }
	void invite() override;
	void setLockedLook(bool isLocked);
	void onGateOpened(int missionId, int gateIndex);

	Ref<Image> m_image;
	int m_gateIndex = -1; // the m_buttonID of that button's gate
	bool m_hideImage = false;

	FIELDS(TutorialMissionGateImage, m_image, m_gateIndex, m_hideImage)
};
