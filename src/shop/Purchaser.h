#pragma once

#include "engine/scene/Persistent.h"
#include "shop/StorePrices.h"

// Sells what costs real money.
class Purchaser : public Persistent<Purchaser> {
public:
	// The store has answered. Where there is none, this stays false, and the game goes on without.
	static inline bool m_isInitialized = false;
	static inline Event<> OnInitializeComplete;

	// As the store writes it, such as "$4.99". "Unavailable" until it has answered, and for what it doesn't sell.
	std::string getItemPriceString(const std::string& sku) const;
	double getItemPrice(const std::string& sku) const; // then 999
	std::string getItemIsoCurrCode(const std::string& sku) const;

private:
	void started() override { start(InitializePurchasing()); }
	Task InitializePurchasing();
	const double* price(const std::string& sku) const;

	Ref<StorePrices> m_prices;

	FIELDS(Purchaser)
};
