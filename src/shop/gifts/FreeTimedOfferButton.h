#pragma once

#include "shop/offers/OfferButton.h"

class CountdownLabel;

// Counts down to the lowest gift for time played that the player hasn't collected, until there is none.
class FreeTimedOfferButton : public OfferButton {
	bool isOffered() const override;
	void showOffer() override;

	Ref<CountdownLabel> m_timerText;
	Ref<Object> m_notifImg;

	FIELDS(FreeTimedOfferButton, m_timerText, m_notifImg)
};
