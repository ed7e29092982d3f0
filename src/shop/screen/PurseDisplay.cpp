/*
 * Writes the purse's content as money, afresh at each timer tick and each change of the screen
 * stack while it is enabled.
 */
#include "shop/screen/PurseDisplay.h"

#include "core/ExternalTimer.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/WhileShown.h"
#include "services/store/Purse.h"
#include "shop/Purchaser.h"

LISTED(PurseDisplay)

void PurseDisplay::enabled() {
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &PurseDisplay::showAmount);
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &PurseDisplay::showAmount);
	// The listeners answer later events, so the first amount is written here.
	showAmount();
}

void PurseDisplay::showAmount() { m_amount->setText(Purchaser::moneyText(Purse::open().cents())); }
