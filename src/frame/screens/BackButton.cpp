/*
 * Sends the escape key, or a tap on the button, to the window on top, unless a scene is loading or
 * a lock answers.
 */
#include "frame/screens/BackButton.h"

#include "frame/scenes/SceneLoading.h"
#include "frame/screens/KeyLocks.h"
#include "frame/screens/ScreenStack.h"

LISTED(BackButton)

void BackButton::update() {
	if (Input::pressed(Key::Escape)) backClicked();
}

void BackButton::backClicked() {
	const Ref<Window> top = ScreenStack::instance().top();
	// The lock is asked last, because intercept already carries out its action.
	if (!top || SceneLoading::instance().isLoading() || KeyLocks::intercept(Key::Escape)) return;
	if (top->isBase() && !top->hasBack()) return m_exitPopup->Show();
	top->Back();
}
