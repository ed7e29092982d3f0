/*
 * Closes the hero's offer, then opens the alchemy station at the chosen formula.
 */
#include "events/shop/offers/AlchemyItemButton.h"

#include "hall/alchemy/AlchemyStation.h"

LISTED(AlchemyItemButton)

void AlchemyItemButton::OnButtonPress() {
	m_catBundleParent->Hide();
	lazy<AlchemyStation>()->GoToItem(m_tab, m_item);
}
