#pragma once

#include "shop/offers/OfferButton.h"

class PopupFlowManager;

// Offers the hero for an ad at the start of play, until the player has taken one. The popups of the start end with it.
class InstantiatorAdBox : public Component {
	void created() override;
	void ShowInFlow();

	Ref<PopupFlowManager> m_popupFlowManager;

	FIELDS(InstantiatorAdBox, m_popupFlowManager)
};

// Keeps the same offer on the main screen.
class AdBoxButton : public OfferButton {
	bool isOffered() const override;

	FIELDS(AdBoxButton)
};
