#include "app/popups/FirstErrand.h"

#include "frame/popups/PlayerRests.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/screens/ScreenStack.h"

LISTED(FirstErrand)

void FirstErrand::created() { m_popupFlowManager->AddListener(this, &FirstErrand::TakeTurn); }

void FirstErrand::TakeTurn() { start(waitForIt()); }

Task FirstErrand::waitForIt() {
	co_await until([] { return ScreenStack::instance().isBaseOnTop(); });
	co_await until([] { return !ScreenStack::instance().isBaseOnTop(); });
	co_await until(&playerRests);
	m_popupFlowManager->NextPopup(false);
}
