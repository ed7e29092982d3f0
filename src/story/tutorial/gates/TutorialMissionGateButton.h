#pragma once

#include "engine/interface/Button.h"
#include "story/tutorial/gates/TutorialMissionGate.h"

// A gate on a button, which is grey or hidden while it is locked, and then highlighted until its first press. The
// button's own event is never touched, so that screens and guides may listen to it at any time.
class TutorialMissionGateButton : public TutorialMissionGate {
	void lock() override;
	void unlock() override;
	void invite() override;
	Ref<Button> button() const { return m_button ? m_button : object()->findAbove<Button>(); }
	void setLockedLook(bool isLocked);
	void answerLocked();
	void FirstButtonPress();

	Ref<Button> m_button;     // the nearest unless set
	int m_buttonID = -1;      // tells the gates of one mission apart
	Ref<Image> m_buttonImage; // turns grey as well
	bool m_hideButton = false, m_turnsGrey = true;
	bool m_showPopupTutorial = false; // the first press only shows that, the next one acts
	std::string m_popupTutorialString;
	Ref<TutorialMissionResource> m_upgradeMission; // asks for an upgrade of what is locked, so that a press leads to it

	FIELDS(TutorialMissionGateButton, m_button, m_buttonID, m_buttonImage, m_hideButton, m_turnsGrey,
	       m_showPopupTutorial, m_popupTutorialString, m_upgradeMission)
};
