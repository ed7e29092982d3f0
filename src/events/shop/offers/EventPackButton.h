#pragma once

#include "engine/interface/Image.h"
#include "shop/offers/OfferButton.h"

// The hall's button for the live event's pack, until the player has bought it. Next year's is another pack.
class EventPackButton : public OfferButton {
public:
	void OnButtonClick();

private:
	bool isOffered() const override;
	void showOffer() override;

	Ref<Image> m_buttonImage;

	FIELDS(EventPackButton, m_buttonImage)
	OPERATIONS(EventPackButton, OnButtonClick)
};
