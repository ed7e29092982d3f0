#include "shop/LocalizePrice.h"

#include "core/ZevUtil.h"
#include "shop/Purchaser.h"

#include <cmath>

LISTED(LocalizePrice)

void LocalizePrice::created() {
	SetPrice();
	Purchaser::OnInitializeComplete.add(this, &LocalizePrice::SetPrice);
}

void LocalizePrice::SetPrice() {
	if (!m_text) return;
	const Purchaser& store = Purchaser::instance();
	const std::string price = store.getItemPriceString(m_sku), currency = store.getItemIsoCurrCode(m_sku);
	const bool isKnown = currency != price; // else both say that it is unavailable
	if (m_shavedPriceMultiplierToggle && isKnown) {
		m_text->setText(ZevUtil::withLocalPoint(joined(std::nearbyint(store.getItemPrice(m_sku) / 0.3 * 100) / 100)) +
		                currency);
	} else {
		m_text->setText(price);
	}
}
