/*
 * Asks for a started offer as well as an open one, because an offer that hasn't begun is open too
 * but has no end to count down to.
 */
#include "shop/offers/SpecialOfferButton.h"

#include "frame/widgets/CountdownLabel.h"
#include "shop/offers/SmartFlowUtils.h"

LISTED(SpecialOfferButton)

bool SpecialOfferButton::isOffered() const {
	return SmartFlowUtils::hasSpecialOfferStarted() && SmartFlowUtils::isSpecialOfferOpen();
}

DateTime SpecialOfferButton::offeredUntil() const { return SmartFlowUtils::specialOfferEnd(); }

void SpecialOfferButton::showOffer() { m_timerText->countTo(offeredUntil()); }
