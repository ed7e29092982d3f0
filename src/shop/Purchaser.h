#pragma once

#include "engine/scene/Persistent.h"
#include "shop/StorePrices.h"

// Sells what costs real money. Desktops have no store: the game brings its own price list, and takes no money.
class Purchaser : public Persistent<Purchaser> {
public:
	// The store has answered. Where there is none, this stays false, and the game goes on without.
	static inline bool m_isInitialized = false;
	static inline Event<> OnInitializeComplete;
	static inline Event<> OnPurchaseComplete; // the player has the goods

	// The goods come in a later frame. Until they have come, even in a later run of the game, the purchase stays open.
	void BuyProductID(const std::string& productSKU);

	// The price as the store writes it: "$4.99". "Unavailable" until it has answered, and for what it doesn't sell.
	std::string getItemPriceString(const std::string& sku) const;
	double getItemPrice(const std::string& sku) const; // then 999
	std::string getItemIsoCurrCode(const std::string& sku) const;

private:
	void started() override { start(InitializePurchasing()); }
	Task InitializePurchasing();
	void ReportError(const std::string& s) const;
	Task ProcessPurchases();
	void RedeemAndPurchaseItem(const std::string& id);
	const double* price(const std::string& sku) const;

	Ref<StorePrices> m_prices;

	FIELDS(Purchaser)
};
