#pragma once

#include "frame/menus/Menu.h"
#include "shop/ShopItem.h"

class RowList;
class Window;

// The exclusive shop's page with what lasts for days: the monthly cards and the subscription.
class SubscriptionsMenu : public Menu {
public:
	void Show() override;

private:
	void CheckGemCards();
	void BuyButton(Ref<ShopItem> item);
	void PurchaseCompleteCallback();

	std::vector<std::string> m_SKUS;
	Ref<RowList> m_cards;
	Ref<Window> m_shop; // closes after a purchase, to make way for the card's first day

	FIELDS(SubscriptionsMenu, m_SKUS, m_cards, m_shop)
};
