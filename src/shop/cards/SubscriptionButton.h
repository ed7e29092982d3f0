#pragma once

#include "shop/ShopItem.h"

// A button that offers the subscription outside the shop.
class SubscriptionButton : public Component {
public:
	void buttonClick();

private:
	Ref<ShopItem> m_subItem;

	FIELDS(SubscriptionButton, m_subItem)
	OPERATIONS(SubscriptionButton, buttonClick)
};
