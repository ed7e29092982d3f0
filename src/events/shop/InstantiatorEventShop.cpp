/*
 * Opens the event's shop on a named tab and keeps the panel and the PopupInstantiator in step when
 * it closes. Each update also looks for a leftover roulette prize, which is handed out only while
 * the player rests.
 */
#include "events/shop/InstantiatorEventShop.h"

#include "events/roulette/PopupPurchaseCompleteEventRouletteBox.h"
#include "frame/popups/PlayerRests.h"
#include "shop/exclusive/ShopPromotionPopup.h"

LISTED(InstantiatorEventShop)

bool InstantiatorEventShop::Show(const std::string& tab) {
	if (!ZevrinEventManager::isAnyEventLive()) return false;
	// Subscribes only before the panel is first made, or each Show would add another listener.
	if (!m_prefab.ifMade()) m_prefab->OnClosed.add(this, &InstantiatorEventShop::shopClosed);
	m_prefab->ShowFromEnum(enumValue<EventShopTabType>(tab));
	return PopupInstantiator::Show(tab);
}

void InstantiatorEventShop::Hide(bool showingOther) {
	if (!isShowing()) return;
	m_prefab->Hide();
	PopupInstantiator::Hide(showingOther);
	if (!showingOther) ShopPromotionPopup::eventShopClosed();
}

void InstantiatorEventShop::update() {
	if (playerRests() && RoulettePrize::isLeftOver()) PopupPurchaseCompleteEventRouletteBox::claimAndShow();
}
