#pragma once

#include "engine/scene/Persistent.h"
#include "services/store/LocalStore.h"
#include "services/store/StorePrices.h"

// The game's side of the store: it knows the prices of what costs money, orders it, and gives the goods for each
// receipt exactly once.
class Purchaser : public Persistent<Purchaser> {
public:
	// The store has answered. Where there is none, this stays false, and the game goes on without.
	static inline bool m_isInitialized = false;
	static inline Event<> OnInitializeComplete;

	// The goods come in a later frame, or in a later run of the game. The callback follows them, unless the order is
	// cancelled or refused, or another one is made meanwhile.
	void BuyProductID(const std::string& productSKU, const std::string& shopitemID, Action<> onBought = {});

	// The price as the store writes it: "$4.99". "Unavailable" until it has answered, and for what it doesn't sell.
	std::string getItemPriceString(const std::string& sku) const;
	// What it cost before that share was taken off: "24.95USD".
	std::string calculateOriginalPrice(const std::string& sku, double shavedPercent) const;
	// Whether the purse holds the price. Where it doesn't, the store's question says from when on it will.
	static bool canPay(const std::string& sku);
	static std::string moneyText(double cents);

private:
	void started() override { start(InitializePurchasing()); }
	Task InitializePurchasing();
	void ReportError(const std::string& s) const;
	void OnPaid() { start(ProcessPurchases()); }
	void OnPurchaseFailed(const LocalStore::Order& order);
	void forgetOrder() { m_onBought = {}; }
	Task ProcessPurchases();
	Task WatchSubscription();
	void RedeemAndPurchaseItem(const LocalStore::Receipt& receipt);
	static std::optional<int> price(const std::string& sku);

	std::string m_orderedItem;
	Action<> m_onBought;

	FIELDS(Purchaser)
};
