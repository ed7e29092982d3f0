#pragma once

#include "engine/interface/Image.h"
#include "shop/offers/OfferButton.h"

// The hall's way to the event's shop, with the event's own picture.
class EventShopButton : public OfferButton {
	DateTime offeredUntil() const override;
	bool isOffered() const override;
	void showOffer() override;

	Ref<Image> m_mainUIButton_img;
	Ref<Object> m_eventboxNotifi; // a turn of the roulette is advised

	FIELDS(EventShopButton, m_mainUIButton_img, m_eventboxNotifi)
};
