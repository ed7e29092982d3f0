/*
 * Shows an item's picture alone or as a copied heap, with its amount. Subclasses may replace the
 * number and the pictures.
 */
#include "shop/previews/GoodsPreview.h"

#include "core/ZevUtil.h"
#include "shop/ShopItem.h"
#include "shop/previews/ImageHolder.h"

LISTED(GoodsPreview)

void GoodsPreview::show(const ShopItem& item) {
	m_single->setSprite(item.picture);
	m_single->setEnabled(item.heap == ShopItem::Heap::Single);
	// Single has no template, hence the 1 taken off: heap value 3 uses m_heaps[2].
	if (!m_single->isEnabled())
		copy(m_heaps.at(static_cast<std::size_t>(item.heap) - 1), m_heapHolder)->setSprites(pictures(item));
	m_amountText->setText(amount(item) > 0 ? ZevUtil::displayNumber(amount(item)) : "");
}

int GoodsPreview::amount(const ShopItem& item) const { return item.currencyAmount; }

std::vector<Ref<Sprite>> GoodsPreview::pictures(const ShopItem& item) const { return {item.picture}; }
