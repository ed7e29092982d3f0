#include "shop/LocalizePrice.h"

#include "shop/Purchaser.h"

LISTED(LocalizePrice)

void LocalizePrice::created() {
	SetPrice();
	Purchaser::OnInitializeComplete.add(this, &LocalizePrice::SetPrice);
}

void LocalizePrice::SetPrice() {
	if (!m_text) return;
	m_text->setText(Purchaser::instance().getItemPriceString(m_sku, m_shavedPriceMultiplierToggle ? 0.7 : 0));
}
