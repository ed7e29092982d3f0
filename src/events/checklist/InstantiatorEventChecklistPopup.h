#pragma once

#include "frame/popups/MessagePopup.h"
#include "shop/offers/OfferButton.h"

// The hall's button for the checklist, there while an event is live, with a mark while something can be claimed. It
// also tells the player of what was paid when an event ended.
class InstantiatorEventChecklistPopup : public OfferButton {
	void created() override;
	bool isOffered() const override;
	void showOffer() override;
	void tellOfClosedEvent();

	Ref<Object> m_notif;
	Lazy<MessagePopup> m_closedEventPopup;

	std::string m_eventId; // whose heroes were counted

	FIELDS(InstantiatorEventChecklistPopup, m_notif, m_closedEventPopup)
};
