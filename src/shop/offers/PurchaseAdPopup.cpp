/*
 * Decides whether an item may be advertised, shows it with its price, and starts the purchase.
 * isDue joins the template's conditions to what the player already has, and reads no state of an
 * open window. The methods behind the button do: they use m_item, which Show looks up by sku.
 * While the window is shown, the store's start-up refreshes the price, and the timer closes the
 * window once the offer has lapsed.
 */
#include "shop/offers/PurchaseAdPopup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "events/ZevrinEventManager.h"
#include "frame/display/ColorManager.h"
#include "frame/widgets/WhileShown.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "rewards/RewardHolder.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/offers/SmartFlowUtils.h"
#include "shop/purchase/ItemPreview.h"
#include "shop/purchase/PurseWait.h"

LISTED(PurchaseAdPopup)

bool PurchaseAdPopup::isDue() const { return isEligible() && qualifies(); }

bool PurchaseAdPopup::canPay() const { return ShopDatabase::GetItemByID(sku)->canPay(); }

bool PurchaseAdPopup::isEligible() const {
	// The limit itself still passes: with maxLevel 5, a garrison at level 5 qualifies and one at
	// level 6 doesn't.
	if (Player::instance().garrison.Level() > maxLevel) return false;
	if (isTimeGated && ZevrinTimeWrapper::Now() < DateTime(startYear, startMonth, startDay)) return false;
	return eventID.empty() || ZevrinEventManager::isEventLive(eventID);
}

// The first kind that is set decides alone. The retention reward is the exception: without goods
// it is refused, and with goods it still has to pass the last test, that its sku wasn't bought.
bool PurchaseAdPopup::qualifies() const {
	const Player& player = Player::instance();
	if (isGemCard) return player.m_gemMonthlyCardSmallDayAmount < 1;
	if (isFirstPurchase) return !player.garrison.hasMadeFirstPurchaseRewardBuy;
	if (isGetSocialSpecialOffer) return SmartFlowUtils::isSpecialOfferOpen();
	if (isGetSocialRetentionReward && SmartFlowUtils::getRetentionRewards().empty()) return false;
	return !player.garrison.hasBought(sku);
}

void PurchaseAdPopup::Show() {
	Window::Show();
	// Must precede setBuyButton, which reads m_item without a check.
	m_item = ShopDatabase::GetItemByID(sku);
	if (m_previewHolder) ItemPreview::make(m_item->popupPrefab, *m_item, m_previewHolder);
	if (m_gifts) {
		for (const Reward& gift : m_item->gifts) m_gifts->createRewardSlot(gift);
	}
	setBuyButton();
	WhileShown::listen(object(), Purchaser::OnInitializeComplete, this, &PurchaseAdPopup::setBuyButton);
	// A window that was opened while not due isn't watched, or the next tick would close it under
	// the player's eyes.
	if (isDue()) WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &PurchaseAdPopup::closeWhenOver);
}

void PurchaseAdPopup::closeWhenOver() {
	if (!isDue()) Hide();
}

void PurchaseAdPopup::setBuyButton() {
	// Only an item for cash needs the store. Until that is initialised the label says that it is
	// loading, and the call from OnInitializeComplete then puts the price in.
	const bool hasPrice = m_item->isCash() && Purchaser::m_isInitialized;
	m_priceText->setText(hasPrice
	                         ? Purchaser::instance().getItemPriceString(m_item->SKU)
	                         : ReadXML::getString(ReadXML::Game, m_item->isCash() ? "menu_loading" : "button_free"));
	ColorManager::showPrice(*m_priceText, m_item->canPay());
	m_wait->showFor(m_item->SKU, {this, &PurchaseAdPopup::setBuyButton});
	if (!m_shavedPriceText) return;
	m_shavedPriceText->object()->setActive(hasPrice);
	if (hasPrice)
		m_shavedPriceText->setText(Purchaser::instance().calculateOriginalPrice(m_item->SKU, m_shavedPercent));
}

// The order matters: a covered window ignores the click, a lapsed offer only closes, a store that
// isn't ready leads to the shop, and a lack of room is reported before anything is bought. The
// window hides itself through the callback given to Buy.
void PurchaseAdPopup::BuyButtonClicked() {
	if (!isOnTop()) return;
	if (!isDue()) return Hide();
	if (m_item->isCash() && !Purchaser::m_isInitialized) return goToShop();
	if (m_item->lacksRoom()) return BuyIceboxLimitPopup::ShowAtPurchase();
	if (m_item->isCash() || m_item->priceType == ShopItem::Currency::Free) m_item->Buy({this, &PurchaseAdPopup::Hide});
}

void PurchaseAdPopup::goToShop() {
	Hide();
	ShopManager::instance->ShowShopWithStringTab(shopType, shopTab);
}
