/*
 * Switches the button's own object on or off, at the start, at each timer tick and whenever the
 * screen stack changes.
 */
#include "shop/offers/OfferButton.h"

#include "core/ExternalTimer.h"
#include "frame/screens/ScreenStack.h"

LISTED(OfferButton)

void OfferButton::created() {
	ExternalTimer::OnTimerTick.add(this, &OfferButton::refresh);
	ScreenStack::instance().OnChanged.add(this, &OfferButton::refresh);
	refresh();
}

void OfferButton::refresh() {
	const bool offered = isOffered();
	object()->setActive(offered);
	if (offered) showOffer();
}
