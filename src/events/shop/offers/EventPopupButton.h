#pragma once

#include "events/shop/offers/EventPopup.h"
#include "shop/offers/OfferButton.h"

class ImageSwitcher;

// The hall's button for an EventPopup, while the live event has something of that sort. It shows the goods in turn.
class EventPopupButton : public OfferButton {
	bool isOffered() const override;
	void showOffer() override;

	EventBundleType m_bundleType = EventBundleType::Cat;
	Ref<ImageSwitcher> m_imgSwitcher;

	FIELDS(EventPopupButton, m_bundleType, m_imgSwitcher)
};
