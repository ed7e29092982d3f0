#pragma once

#include "engine/assets/Assets.h"

#include <map>
#include <optional>
#include <string>

// The store's price list, and how the purse grows that pays for it. The game brings both along, since a desktop has no
// store of its own.
class StorePrices : public Asset {
public:
	// In the same money as the prices.
	struct PocketMoney {
		double atFirst = 0, perHour = 0, most = 0;

		FIELDS(PocketMoney, atFirst, perHour, most)
	};

	static const StorePrices& instance() { return Assets::settings<StorePrices>(); }
	// In cents, as the purse counts. Nothing for what the store doesn't sell.
	std::optional<int> price(const std::string& product) const;

	std::string m_symbol, m_currencyCode; // of the currency: "$", "USD"
	PocketMoney m_pocketMoney;
	std::map<std::string, double> m_prices; // by the store's id

	FIELDS(StorePrices, m_symbol, m_currencyCode, m_pocketMoney, m_prices)
};
