#pragma once

#include "engine/interface/Label.h"

class ShopItem;

// A button with a store's price on it. A press goes straight to the store's question, without the purchase popup.
class SKUButton : public Component {
public:
	// For a button whose goods the template doesn't name. Takes an item's id or the store's.
	void setSKU(const std::string& sku);
	Ref<ShopItem> shopItem() const;

	// The callback follows each purchase made with this button, once the goods are the player's.
	void AddListener(Action<> callback) { m_onPurchaseComplete.add(std::move(callback)); }
	void onButtonClicked();

private:
	void created() override;
	void showPrice();
	void onPurchaseComplete() { m_onPurchaseComplete(); }

	std::string m_SKU;
	Ref<Label> m_priceText;
	Event<> m_onPurchaseComplete;

	FIELDS(SKUButton, m_SKU, m_priceText)
	OPERATIONS(SKUButton, onButtonClicked)
};
