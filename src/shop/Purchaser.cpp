/*
 * Links the local store to the game: an order goes out, a payment leaves a receipt, and a task in
 * a later frame redeems the open receipts and saves. The goods depend on the receipts alone, so
 * what was paid in an earlier run is still given. The order remembered here only decides whether a
 * callback runs. Prices and orders wait until InitializePurchasing() has set m_isInitialized, and
 * a second loop there watches for a subscription that ends.
 */
#include "shop/Purchaser.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "core/settings/SystemReport.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/Scenes.h"
#include "frame/popups/PlayerRests.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "services/store/Purse.h"
#include "shop/ShopDatabase.h"

#include <cmath>

LISTED(Purchaser)

namespace {
constexpr double secondsBetweenTries = 10, secondsBetweenLapseChecks = 60;
constexpr float framesToReadOfLapse = 360;

// Goods must be saved, and come with a window, which the title could neither word nor show.
bool canTakeGoods() { return Player::canSave() && Scenes::activeName() != "Start"; }
} // namespace

Task Purchaser::InitializePurchasing() {
	LocalStore& store = LocalStore::instance();
	co_await nextFrame();
	while (!store.isAvailable()) co_await seconds(secondsBetweenTries);
	// The handlers are in place before m_isInitialized lets BuyProductID() through, so no order
	// can be answered unheard.
	store.OnPaid.add(this, &Purchaser::OnPaid);
	store.OnCancelled.add(this, &Purchaser::forgetOrder);
	store.OnRefused.add(this, &Purchaser::OnPurchaseFailed);
	Log::debug("Purchaser OnInitialized: PASS");
	m_isInitialized = true;
	OnInitializeComplete();
	Player::bind(this, [this] {
		Player::instance().subscriptions.resume();
		// Takes up receipts that were paid but not redeemed before, without waiting for a new
		// payment.
		start(ProcessPurchases());
	});
	co_await WatchSubscription();
}

void Purchaser::BuyProductID(const std::string& productSKU, const std::string& shopitemID, Action<> onBought) {
	// price() gives nothing both before the store is ready and for an unknown product, so this one
	// check covers both, and only the log tells them apart.
	if (!price(productSKU)) {
		Log::debug(m_isInitialized
		               ? "BuyProductID: FAIL. Not purchasing product, either is not found or is not available "
		                 "for purchase"
		               : "BuyProductID FAIL. Not initialized.");
		return ReportError(ReadXML::getString(ReadXML::Game, "tooltip_error_itemunavailable"));
	}
	Log::debug("Purchasing product asychronously: '", productSKU, "'");
	// Item and callback are set before ask(), which raises OnAsking at once; a handler that
	// cancels right there must find the callback to forget it.
	m_orderedItem = shopitemID;
	m_onBought = std::move(onBought);
	LocalStore::instance().ask({productSKU, shopitemID});
}

void Purchaser::OnPurchaseFailed(const LocalStore::Order& order) {
	forgetOrder();
	Log::warning("OnPurchaseFailed: FAIL. Product: '", order.product, "'");
	ReportError(ReadXML::getString(ReadXML::Game, "tooltip_error_storeRefused"));
}

void Purchaser::ReportError(const std::string& s) const {
	GlobalErrorTooltipManager::instance().showTooltip(s, 210);
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
	                                    joined(s, "\nPurchaser Diagnostic Dump:", systemReport()));
}

Task Purchaser::ProcessPurchases() {
	co_await nextFrame();
	co_await until(canTakeGoods);
	// The receipts are read only after the waits. When OnPaid comes twice, two tasks run, but the
	// first has confirmed what it redeemed, and the second no longer finds it. The loop itself
	// never suspends, so the tasks can't mix.
	for (const LocalStore::Receipt& receipt : LocalStore::instance().openReceipts()) RedeemAndPurchaseItem(receipt);
}

// It waits for the player to rest. A newer copy of the garrison may come from the account first, and with it a week
// that is paid; and other windows would cover the message.
Task Purchaser::WatchSubscription() {
	while (true) {
		co_await until(canTakeGoods);
		co_await seconds(secondsBetweenLapseChecks);
		// The state may change during the extra frame, so everything is checked again after it,
		// and a window that has opened sends the loop back to waiting for rest.
		do {
			co_await until(&playerRests);
			co_await nextFrame(); // in which the next window may come
		} while (!canTakeGoods() || !ScreenStack::instance().isBaseOnTop());
		if (Player::instance().subscriptions.renew())
			GlobalErrorTooltipManager::instance().announce(ReadXML::getString(ReadXML::Game, "menu_store_weekOver"),
			                                               framesToReadOfLapse);
	}
}

// A receipt for an item that this version of the game doesn't know stays open.
void Purchaser::RedeemAndPurchaseItem(const LocalStore::Receipt& receipt) {
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(receipt.order.item);
	if (!item) return;
	GarrsionData& garrison = Player::instance().garrison;
	garrison.hasMadeAnyPurchase = true;
	if (!garrison.hasMadeFirstPurchaseRewardBuy && TheRedeemer::isIncludedInFirstPurchaseReward(item->SKU)) {
		AnalyticsManager::LogFirebaseEvent("first_purchase", {{"item_id", item->SKU}});
		garrison.hasMadeFirstPurchaseRewardBuy = true;
	}
	// Confirmation and goods go into the same save. Should the game end before SaveNow(), the last
	// saved state still has the open receipt and lacks the goods, so they are given next time. A
	// save between the two steps could lose them.
	LocalStore::instance().confirm(receipt.number);
	item->Redeem();
	Player::SaveNow();
	Log::debug("ProcessPurchase: PASS. Product: '", item->SKU, "'");
	// Receipts for other items leave the callback waiting. It is taken out before it runs, so one
	// that orders again keeps the new callback it sets.
	if (receipt.order.item == m_orderedItem) std::exchange(m_onBought, {})();
}

std::optional<int> Purchaser::price(const std::string& sku) {
	return m_isInitialized ? StorePrices::instance().price(sku) : std::nullopt;
}

std::string Purchaser::getItemPriceString(const std::string& sku) const {
	const std::optional<int> price = this->price(sku);
	return price ? moneyText(*price) : ReadXML::getString(ReadXML::Game, "shop_unavailable");
}

std::string Purchaser::calculateOriginalPrice(const std::string& sku, double shavedPercent) const {
	const std::optional<int> price = this->price(sku);
	if (!price) return ReadXML::getString(ReadXML::Game, "shop_unavailable");
	const double cents = std::round(*price / (1 - shavedPercent));
	return ZevUtil::withLocalPoint(joined(cents / 100)) + StorePrices::instance().m_currencyCode;
}

// Asks the price list directly, so unlike the price texts it doesn't wait for the store to be
// ready.
bool Purchaser::canPay(const std::string& sku) {
	const std::optional<int> price = StorePrices::instance().price(sku);
	return price && Purse::open().cents() >= *price;
}

// The parameter is a double so that the division keeps the cents: 499 becomes 4.99, where whole
// numbers would give 4.
std::string Purchaser::moneyText(double cents) {
	return joined(StorePrices::instance().m_symbol, ZevUtil::withLocalPoint(withDecimals(cents / 100, 2)));
}
