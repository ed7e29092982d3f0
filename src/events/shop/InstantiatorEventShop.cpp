#include "events/shop/InstantiatorEventShop.h"

#include "core/ExternalTimer.h"
#include "events/roulette/PopupPurchaseCompleteEventRouletteBox.h"
#include "frame/screens/ScreenStack.h"
#include "shop/exclusive/ShopPromotionPopup.h"

LISTED(InstantiatorEventShop)

void InstantiatorEventShop::created() {
	ExternalTimer::OnTimerTick.add(this, &InstantiatorEventShop::deliverLeftOverPrize);
}

bool InstantiatorEventShop::Show(const std::string& tab) {
	if (!ZevrinEventManager::isAnyEventLive()) return false;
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

void InstantiatorEventShop::deliverLeftOverPrize() {
	if (RoulettePrize::isLeftOver() && ScreenStack::instance().isBaseOnTop())
		PopupPurchaseCompleteEventRouletteBox::claimAndShow();
}
