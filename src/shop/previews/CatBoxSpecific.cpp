/*
 * Sets up the figure of the item's hero, and the notes beside it.
 */
#include "shop/previews/CatBoxSpecific.h"

#include "core/ZevUtil.h"
#include "core/rewards/TheRedeemer.h"
#include "hall/showcase/CatBoxCatGenerator.h"

LISTED(CatBoxSpecific)

void CatBoxSpecific::show(const ShopItem& item) {
	const bool isLook = item.notificationType == ShopItem::NotificationType::CatOutfit;
	m_figure->catType = TheRedeemer::heroOf(item);
	m_figure->m_outfit = isLook;
	// Type and outfit must be set before this, as the figure is made from them.
	m_figure->createCat();
	if (m_rankNote) m_rankNote->setActive(!isLook);
	// A look is never marked as new, even if its hero is.
	m_newMark->setActive(!isLook && !ZevUtil::getCatAnyTypeCollected(m_figure->catType));
}
