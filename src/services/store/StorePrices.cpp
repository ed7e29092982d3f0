/*
 * Looks up prices and converts them to whole cents, and demands that each listed price comes to at
 * least one cent.
 */
#include "services/store/StorePrices.h"

#include "engine/assets/Rules.h"

#include <cmath>

LISTED(StorePrices)

namespace {
const Rule<StorePrices> s_pricesRule([](const StorePrices& prices) {
	for (const auto& [product, price] : prices.m_prices)
		Rules::demand(prices.price(product) > 0, joined("\"", product, "\" can't be sold for ", price));
});
} // namespace

std::optional<int> StorePrices::price(const std::string& product) const {
	const auto found = m_prices.find(product);
	if (found == m_prices.end()) return {};
	// Rounds because a cast would cut: 4.35 * 100 is slightly less than 435 in a double.
	return static_cast<int>(std::lround(found->second * 100));
}
