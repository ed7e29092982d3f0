/*
 * Answers the presses of a gated button through overrides: one while it is locked, another from
 * the invitation until the first press that counts. The gate calls unlock before invite, so the
 * first is taken off before the second is put on.
 */
#include "story/tutorial/gates/TutorialMissionGateButton.h"

#include "core/Player.h"
#include "rewards/CurrencyDisplay.h"
#include "story/tutorial/TutorialMission.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/popups/InstantiatorPopupTutorial.h"

#include <algorithm>

LISTED(TutorialMissionGateButton)

void TutorialMissionGateButton::lock() {
	setLockedLook(true);
	button()->addOverride({this, &TutorialMissionGateButton::answerLocked});
}

void TutorialMissionGateButton::unlock() {
	setLockedLook(false);
	button()->removeOverride({this, &TutorialMissionGateButton::answerLocked});
}

void TutorialMissionGateButton::answerLocked() {
	const auto open = TutorialMissionManagerIngame::tutorialInstance()->openMissions();
	// The way to the upgrade shop is open only while that mission is; before it begins and after
	// its goal is reached, a press just gets the locked message.
	const bool isToUpgrade = std::ranges::count(open, m_upgradeMission, &TutorialMission::missionResource) > 0;
	isToUpgrade ? CurrencyDisplay::GoToShop(TabType::Upgrade) : ShowLockedMessage();
}

void TutorialMissionGateButton::setLockedLook(bool isLocked) {
	// Hiding takes the place of all greying, so m_buttonImage isn't touched either.
	if (m_hideButton) return button()->object()->setActive(!isLocked);
	if (m_turnsGrey) {
		button()->setWithinReach(!isLocked);
		setGrey(button()->graphic(), isLocked); // a building, which has no other sprite for it
	}
	setGrey(m_buttonImage, isLocked);
}

void TutorialMissionGateButton::invite() {
	if (!awaitsPress(m_buttonID)) return;
	AddHighlight();
	button()->addOverride({this, &TutorialMissionGateButton::FirstButtonPress});
}

void TutorialMissionGateButton::FirstButtonPress() {
	TutorialManager& tutorial = Player::instance().tutManager;
	// Returning here records nothing and leaves the override on, so the next press comes back and
	// goes on below once the popup counts as completed.
	if (m_showPopupTutorial && !tutorial.HasCompletedPopupTutorial(m_popupTutorialString))
		return InstantiatorPopupTutorial::instance().Show(m_popupTutorialString);

	tutorial.m_missionManager.addPressedGateButton(missionID(), m_buttonID);
	Player::Save(false);
	RemoveHighlight();
	// The override has to go before the button is pressed again from here, or that press would
	// land in this method once more.
	button()->removeOverride({this, &TutorialMissionGateButton::FirstButtonPress});
	button()->press();
}
