/*
 * Writes a signed bonus with its unit, hiding the card for zero.
 */
#include "shop/vip/screens/VIP_BenefitCard.h"

LISTED(VIP_BenefitCard)

void VIP_BenefitCard::showBonus(double amount, std::string_view unit) {
	object()->setActive(amount > 0);
	m_modifierText->setText(joined("<b>+</b>", amount, unit));
}
