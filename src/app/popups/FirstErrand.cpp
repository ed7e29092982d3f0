#include "app/popups/FirstErrand.h"

#include "engine/interface/Interface.h"
#include "frame/popups/PlayerRests.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/screens/ScreenStack.h"

LISTED(FirstErrand)

void FirstErrand::created() { m_popupFlowManager->AddListener(this, &FirstErrand::TakeTurn); }

void FirstErrand::TakeTurn() { start(waitForIt()); }

// What opens by itself, such as the cheer for goods that were paid for just before the game ended, is no errand.
Task FirstErrand::waitForIt() {
	m_popupFlowManager->beginAnew();
	do {
		co_await until([] { return ScreenStack::instance().isBaseOnTop(); });
		co_await until([] { return !ScreenStack::instance().isBaseOnTop(); });
	} while (Interface::isInterrupted());
	co_await until(&playerRests);
	m_popupFlowManager->NextPopup(false);
}
