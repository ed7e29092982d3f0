#pragma once

#include "shop/offers/PurchaseAdPopup.h"

class PopupFlowManager;

// Shows the first of its offers that suits the player and the purse: once a day at the start of play, and after every
// fourth level.
class InstantiatorPurchaseAdPopup : public Component {
	void created() override;
	void ShowInPopupFlow();
	void ShowAfterLevelUp();
	// A template; empty when no offer is left.
	Ref<PurchaseAdPopup> nextOffer() const;

	Ref<PopupFlowManager> m_popupFlowManager;
	std::vector<Ref<PurchaseAdPopup>> m_prefabs; // templates, the most urgent first

	FIELDS(InstantiatorPurchaseAdPopup, m_popupFlowManager, m_prefabs)
};
