#pragma once

#include "shop/offers/PurchaseAdPopup.h"

class PopupFlowManager;
class QuestBoard;

// Shows the first of its offers that suits the player and the purse: once a day at the start of play, and after every
// fourth level. When the purse holds enough for none, one comes all the same; at the start of play, once a week.
class InstantiatorPurchaseAdPopup : public Component {
	void created() override;
	void ShowInPopupFlow();
	void ShowAfterLevelUp();
	Task BringBack(Ref<QuestBoard> board);
	// A template; empty when no offer is left.
	Ref<PurchaseAdPopup> nextOffer() const;

	Ref<PopupFlowManager> m_popupFlowManager;
	std::vector<Ref<PurchaseAdPopup>> m_prefabs; // templates, the most urgent first

	FIELDS(InstantiatorPurchaseAdPopup, m_popupFlowManager, m_prefabs)
};
