#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Sells room for one more page of heroes. Once the fortress can hold no more, it leads to the roster instead, where
// heroes are dismissed. Any scene opens it: `lazy<BuyIceboxLimitPopup>()->Show()`.
class BuyIceboxLimitPopup : public Window {
public:
	void Show() override;
	// Opens if there is no place for one more hero, even after giving up some. Returns whether it did.
	static bool ShowWhenFull(int heroesLeaving = 0);
	// Opens in place of a purchase that brings a hero for whom there is no place.
	static void ShowAtPurchase();
	void BuyLimit();
	void GoToDismiss();

private:
	void showOffer();
	void GoToDisplayGems();

	Ref<Object> m_UnderMaxLimitParent, m_OverMaxLimitParent;
	Ref<Label> m_current, m_next, m_currentUpgrade, m_nextUpgrade, m_priceText, m_overMaxLimitText;
	Lazy<Window> m_purchaseCompletePrefab;

	FIELDS(BuyIceboxLimitPopup, m_UnderMaxLimitParent, m_OverMaxLimitParent, m_current, m_next, m_currentUpgrade,
	       m_nextUpgrade, m_priceText, m_overMaxLimitText, m_purchaseCompletePrefab)
	OPERATIONS(BuyIceboxLimitPopup, BuyLimit, GoToDismiss)
};
