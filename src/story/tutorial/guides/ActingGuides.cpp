/*
 * Takes steps without a press: follow checks in each frame whether the step is due and its place
 * is before the player, then calls act. The invoker triggers the guide at once, while dialogs and
 * popups do so from a callback when they are through.
 */
#include "story/tutorial/guides/ActingGuides.h"

#include "core/Player.h"
#include "frame/scenes/SceneLoading.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/popups/InstantiatorPopupTutorial.h"

LISTED(ActingGuide)
LISTED(TutorialMissionGuideDialog)
LISTED(TutorialMissionGuideInvoker)
LISTED(TutorialMissionGuidePopupTutorial)

bool ActingGuide::isInReach() const {
	return m_actedFor != &mission() && currentStep() <= index() && isBeforeThePlayer(*object());
}

void ActingGuide::follow() {
	if (!isAtStep() || !isInReach() || SceneLoading::instance().isLoading()) return;
	// Noted before act, because a dialog or popup lasts for many frames and would otherwise be
	// started again in each.
	m_actedFor = &mission();
	act();
}

bool TutorialMissionGuideDialog::isInReach() const {
	return ActingGuide::isInReach() && !Player::instance().tutManager.HasCompletedPopupTutorial(m_dialog->name());
}

void TutorialMissionGuideDialog::act() {
	start(
	    TutorialMissionManagerIngame::playInTurn(m_dialog, m_fadeDialog, {this, &TutorialMissionGuideDialog::finish}));
}

void TutorialMissionGuideDialog::finish() {
	// Dialogs share the list of completed popup tutorials, by name, so a dialog and a popup
	// mustn't have the same one.
	Player::instance().tutManager.AddCompletedPopupTutorial(m_dialog->name());
	Player::Save(false);
	triggerGuide();
}

void TutorialMissionGuideInvoker::act() {
	m_event();
	triggerGuide();
}

void TutorialMissionGuidePopupTutorial::act() {
	InstantiatorPopupTutorial::instance().Show(m_popupTutorialID, {this, &TutorialMissionGuide::triggerGuide});
}
