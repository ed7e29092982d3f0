/*
 * Ties a button to one shop item, which must be set, since isOffered() reads its id. A tap opens
 * the purchase popup for it.
 */
#include "shop/offers/HasBoughtDeactivation.h"

#include "core/Player.h"
#include "engine/application/Platform.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(HasBoughtDeactivation)

void HasBoughtDeactivation::ShowItem() { lazy<PopupDisplayCase>()->Show(m_shopItem); }

bool HasBoughtDeactivation::isOffered() const {
	const Player& player = Player::instance();
	return !player.tutManager.m_isTutorial && !player.garrison.hasBought(m_shopItem->id()) &&
	       Platform::language() != "ru";
}
