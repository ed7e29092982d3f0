#include "services/store/StorePrices.h"

#include <cmath>

LISTED(StorePrices)

std::optional<int> StorePrices::price(const std::string& product) const {
	const auto found = m_prices.find(product);
	if (found == m_prices.end()) return {};
	return static_cast<int>(std::lround(found->second * 100));
}
