#include "shop/Purchaser.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ShopDatabase.h"

#include <sstream>

LISTED(Purchaser)

namespace {
constexpr const char* openPurchases = "openPurchases"; // a line each
constexpr const char* unavailable = "Unavailable";
constexpr double unknownPrice = 999;

void close(const std::string& purchase) {
	std::string open = "\n" + Preferences::instance().text(openPurchases);
	open.erase(open.find("\n" + purchase + "\n"), purchase.size() + 1);
	Preferences::instance().set(openPurchases, open.substr(1));
}
} // namespace

Task Purchaser::InitializePurchasing() {
	co_await nextFrame();
	m_prices = Assets::find<StorePrices>("StorePrices");
	if (!m_prices) co_return;
	m_isInitialized = true;
	OnInitializeComplete();
	co_await ProcessPurchases();
}

void Purchaser::BuyProductID(const std::string& productSKU) {
	if (!price(productSKU)) return ReportError(ReadXML::getString(ReadXML::Game, "tooltip_error_itemunavailable"));
	Log::debug("Purchasing product asychronously: '", productSKU, "'");
	Preferences& kept = Preferences::instance();
	kept.set(openPurchases, kept.text(openPurchases) + productSKU + "\n");
	kept.keep();
	start(ProcessPurchases());
}

void Purchaser::ReportError(const std::string& s) const {
	GlobalErrorTooltipManager::instance().showTooltip(s, 210);
	GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical, s);
}

Task Purchaser::ProcessPurchases() {
	co_await nextFrame();
	co_await until([] { return Player::isLoaded; });
	std::istringstream open(Preferences::instance().text(openPurchases));
	for (std::string id; std::getline(open, id);) {
		if (!ShopDatabase::GetItemByID(id)) continue;
		close(id); // on disk together with the goods
		RedeemAndPurchaseItem(id);
	}
}

void Purchaser::RedeemAndPurchaseItem(const std::string& id) {
	GarrsionData& garrison = Player::instance().garrison;
	garrison.hasMadeAnyPurchase = true;
	if (!garrison.hasMadeFirstPurchaseRewardBuy && TheRedeemer::isIncludedInFirstPurchaseReward(id)) {
		AnalyticsManager::LogFirebaseEvent("first_purchase", {{"item_id", id}});
		garrison.hasMadeFirstPurchaseRewardBuy = true;
	}
	TheRedeemer::Redeem(id);
	OnPurchaseComplete();
	Log::debug("ProcessPurchase: PASS. Product: '", id, "'");
}

const double* Purchaser::price(const std::string& sku) const {
	if (!m_prices) return nullptr;
	const auto found = m_prices->m_prices.find(sku);
	return found == m_prices->m_prices.end() ? nullptr : &found->second;
}

std::string Purchaser::getItemPriceString(const std::string& sku) const {
	const double* price = this->price(sku);
	if (!price) return unavailable;
	return joined(m_prices->m_symbol, withDecimals(*price, 2));
}

double Purchaser::getItemPrice(const std::string& sku) const {
	const double* price = this->price(sku);
	return price ? *price : unknownPrice;
}

std::string Purchaser::getItemIsoCurrCode(const std::string& sku) const {
	return price(sku) ? m_prices->m_currency : unavailable;
}
