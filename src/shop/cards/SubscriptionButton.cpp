/*
 * Opens the purchase popup for the item in m_subItem.
 */
#include "shop/cards/SubscriptionButton.h"

#include "shop/purchase/PopupDisplayCase.h"

LISTED(SubscriptionButton)

void SubscriptionButton::buttonClick() { lazy<PopupDisplayCase>()->Show(m_subItem); }
