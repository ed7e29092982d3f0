#pragma once

#include "engine/scene/Object.h"
#include "shop/TabType.h"

// The bar with the player's gold and gems, which every scene has. It lies in front of the window that asks for it with
// `currencyBar: Shown`. A tap on either closes the open windows and leads to where the shop sells more of it.
class CurrencyDisplay : public Component {
public:
	void Click(TabType tab);

	// Opens the shop from anywhere: in the hall at once, from another scene by way of the hall. Without `hasResources`
	// the shop tells the player what is lacking.
	static void GoToShop(TabType tab, bool hasResources = true);
	// What GoToShop raises in the hall, for the shop to open on.
	static inline Event<TabType, bool> OnShopWanted;

private:
	void created() override;
	void followStack();

	Ref<Object> m_parent;

	FIELDS(CurrencyDisplay, m_parent)
	OPERATIONS(CurrencyDisplay, Click)
};
