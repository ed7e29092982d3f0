/*
 * Writes the price when the label is created, and again once the store is ready, since until then
 * the price reads as unavailable.
 */
#include "shop/LocalizePrice.h"

#include "shop/Purchaser.h"

LISTED(LocalizePrice)

void LocalizePrice::created() {
	SetPrice();
	Purchaser::OnInitializeComplete.add(this, &LocalizePrice::SetPrice);
}

void LocalizePrice::SetPrice() {
	if (!m_text) return;
	const Purchaser& purchaser = Purchaser::instance();
	m_text->setText(m_shavedPriceMultiplierToggle ? purchaser.calculateOriginalPrice(m_sku, 0.7)
	                                              : purchaser.getItemPriceString(m_sku));
}
