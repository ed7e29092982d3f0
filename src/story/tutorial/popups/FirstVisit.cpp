#include "story/tutorial/popups/FirstVisit.h"

#include "core/Player.h"
#include "story/tutorial/popups/InstantiatorPopupTutorial.h"

LISTED(FirstVisit)

Task FirstVisit::Greet() {
	co_await nextFrame(); // by then the window has its place on the stack
	const TutorialManager& tutorial = Player::instance().tutManager;
	if (tutorial.HasCompletedPopupTutorial(m_popupTutorial) || (m_waitsForGraduation && tutorial.m_isTutorial))
		co_return;
	InstantiatorPopupTutorial::instance().Show(m_popupTutorial);
}
