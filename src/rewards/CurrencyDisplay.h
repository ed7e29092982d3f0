#pragma once

#include "engine/scene/Object.h"
#include "shop/TabType.h"

// The bar with the player's gold and gems. A tap on either leads to where the shop sells more of it.
class CurrencyDisplay : public Component {
public:
	// The first bar of the scene; empty in a scene that has none.
	static inline Ref<CurrencyDisplay> instance;

	// The callback runs once, before the next tap opens the shop: a window that is in the shop's way closes in it.
	void Show(Action<> callback = {});
	void Hide();
	bool isShown() const { return m_parent->active(); }

	void Click(TabType tab);

	// Opens the shop from anywhere: in the hall at once, from another scene by way of the hall. Without `hasResources`
	// the shop tells the player what is lacking.
	static void GoToShop(TabType tab, bool hasResources = true);
	// What GoToShop raises in the hall, for the shop to open on.
	static inline Event<TabType, bool> OnShopWanted;

private:
	void created() override;

	Ref<Object> m_parent;
	Action<> m_callback;

	FIELDS(CurrencyDisplay, m_parent)
	OPERATIONS(CurrencyDisplay, Click)
};
