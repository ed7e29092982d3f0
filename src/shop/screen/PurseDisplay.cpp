#include "shop/screen/PurseDisplay.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "engine/data/Preferences.h"
#include "frame/screens/ScreenStack.h"
#include "frame/screens/Window.h"
#include "frame/tooltips/TooltipTrigger.h"
#include "frame/widgets/WhileShown.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"

LISTED(PurseDisplay)

namespace {
constexpr const char* introducedKey = "PurseIntroduced";
} // namespace

void PurseDisplay::enabled() {
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &PurseDisplay::showAmount);
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &PurseDisplay::showAmount);
	showAmount();
	if (!Preferences::instance().has(introducedKey) && !Player::instance().tutManager.m_isTutorial) start(Introduce());
}

void PurseDisplay::showAmount() { m_amount->setText(Purchaser::moneyText(Purse::open().cents())); }

// The bubble would close again with the window that is just opening. Who is past it by then is told next time.
Task PurseDisplay::Introduce() {
	co_await seconds(0.5);
	if (!object()->shown() || !object()->findAbove<Window>()->isOnTop()) co_return;
	Preferences::instance().set(introducedKey, 1);
	find<TooltipTrigger>()->explain();
}
