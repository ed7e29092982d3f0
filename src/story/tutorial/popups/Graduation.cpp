/*
 * Notes the end of the tutorial, and shows the graduation popup at the next turn that
 * PopupFlowManager gives it.
 */
#include "story/tutorial/popups/Graduation.h"

#include "core/Player.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/screens/ScreenStack.h"

LISTED(GraduationPopup)
LISTED(Graduation)

void GraduationPopup::Show() {
	Window::Show();
	m_playerCat->setSavedCat();
}

void Graduation::created() {
	m_popupFlowManager->AddListener(this, &Graduation::TakeTurn);
	Player::bind(this, [this] {
		Player::instance().tutManager.OnTutorialComplete.add({this, [this] { m_isDue = true; }});
	});
}

void Graduation::TakeTurn() {
	// The turn must be passed on even when nothing is due. Clearing the flag keeps the popup to
	// one showing for each completion.
	if (!std::exchange(m_isDue, false)) return m_popupFlowManager->NextPopup(false);
	start(celebrate());
}

// The last lesson's reward has the screen first.
Task Graduation::celebrate() {
	co_await until([] { return ScreenStack::instance().isBaseOnTop(); });
	const Ref<GraduationPopup> popup = lazy<GraduationPopup>().get();
	popup->Show();
	// A popup destroyed while open counts as closed, or the turn would never be passed on.
	co_await until([popup] { return !popup || !popup->isOpen(); });
	m_popupFlowManager->NextPopup(true); // at once, for there is a gift
}
