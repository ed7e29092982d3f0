#include "shop/Purchaser.h"

LISTED(Purchaser)

namespace {
constexpr const char* unavailable = "Unavailable";
constexpr double unknownPrice = 999;

std::string inCents(double price) {
	char digits[32];
	return {digits, std::to_chars(digits, std::end(digits), price, std::chars_format::fixed, 2).ptr};
}
} // namespace

Task Purchaser::InitializePurchasing() {
	co_await nextFrame();
	m_prices = Assets::find<StorePrices>("StorePrices");
	if (!m_prices) co_return;
	m_isInitialized = true;
	OnInitializeComplete();
}

const double* Purchaser::price(const std::string& sku) const {
	if (!m_prices) return nullptr;
	const auto found = m_prices->m_prices.find(sku);
	return found == m_prices->m_prices.end() ? nullptr : &found->second;
}

std::string Purchaser::getItemPriceString(const std::string& sku) const {
	const double* price = this->price(sku);
	if (!price) return unavailable;
	return joined(m_prices->m_symbol, inCents(*price));
}

double Purchaser::getItemPrice(const std::string& sku) const {
	const double* price = this->price(sku);
	return price ? *price : unknownPrice;
}

std::string Purchaser::getItemIsoCurrCode(const std::string& sku) const {
	return price(sku) ? m_prices->m_currency : unavailable;
}
