#pragma once

#include "engine/assets/Asset.h"

#include <map>
#include <string>

// The store's price list. The game brings it along, since a desktop has no store of its own.
class StorePrices : public Asset {
public:
	std::string m_currency; // "USD"
	std::string m_symbol;
	std::map<std::string, double> m_prices; // by the store's id

	FIELDS(StorePrices, m_currency, m_symbol, m_prices)
};
