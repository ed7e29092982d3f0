#pragma once

#include "shop/offers/OfferButton.h"

class CountdownLabel;

// Leads back to the special offer for as long as that runs, and tells how long that is.
class SpecialOfferButton : public OfferButton {
	DateTime offeredUntil() const override;
	bool isOffered() const override;
	void showOffer() override;

	Ref<CountdownLabel> m_timerText;

	FIELDS(SpecialOfferButton, m_timerText)
};
