#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "shop/offers/OfferButton.h"

// Shows the live event's material, and by how much its heroes multiply that. On the quest board it is there only while
// they do.
class EventCatBuffButton : public OfferButton {
	bool isOffered() const override;
	void showOffer() override;

	Ref<Image> m_img;
	Ref<Label> m_boostText;
	bool m_inQuestboard = false;

	FIELDS(EventCatBuffButton, m_img, m_boostText, m_inQuestboard)
};
