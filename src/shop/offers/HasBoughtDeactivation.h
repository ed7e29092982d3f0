#pragma once

#include "shop/ShopItem.h"
#include "shop/offers/OfferButton.h"

// Offers one item until it is bought; not during the tutorial, and not on a device that speaks Russian.
class HasBoughtDeactivation : public OfferButton {
public:
	void ShowItem();

private:
	bool isOffered() const override;

	Ref<ShopItem> m_shopItem;

	FIELDS(HasBoughtDeactivation, m_shopItem)
	OPERATIONS(HasBoughtDeactivation, ShowItem)
};
