#include "shop/offers/SpecialOfferButton.h"

#include "core/Player.h"
#include "frame/widgets/CountdownLabel.h"
#include "shop/offers/SmartFlowUtils.h"

LISTED(SpecialOfferButton)

bool SpecialOfferButton::isOffered() const {
	return SmartFlowUtils::hasSpecialOfferStarted() && SmartFlowUtils::isSpecialOfferOpen();
}

void SpecialOfferButton::showOffer() { m_timerText->countTo(Player::instance().m_smartFlowOfferEndTime); }
