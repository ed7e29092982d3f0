#pragma once

#include "shop/offers/OfferButton.h"

class CountdownLabel;

// The hall's button for an EventCatBundle: it is there while one event or phase is live, and says for how long.
class EventCatButton : public OfferButton {
	DateTime offeredUntil() const override;
	bool isOffered() const override;
	void showOffer() override;

	std::string m_eventName;
	Ref<CountdownLabel> m_mainUItext;

	FIELDS(EventCatButton, m_eventName, m_mainUItext)
};
