#include "story/tutorial/guides/ActingGuides.h"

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
	m_actedFor = &mission();
	act();
}

void TutorialMissionGuideDialog::act() {
	start(
	    TutorialMissionManagerIngame::playInTurn(m_dialog, m_fadeDialog, {this, &TutorialMissionGuide::triggerGuide}));
}

void TutorialMissionGuideInvoker::act() {
	m_event();
	triggerGuide();
}

void TutorialMissionGuidePopupTutorial::act() {
	InstantiatorPopupTutorial::instance().Show(m_popupTutorialID, {this, &TutorialMissionGuide::triggerGuide});
}
