#include "shop/previews/GoodsPreview.h"

#include "shop/ShopItem.h"

LISTED(GoodsPreview)

void GoodsPreview::show(const ShopItem& item) {
	m_single->setSprite(item.picture);
	m_single->setEnabled(item.heap <= 1);
	for (int i = 0; i < std::ssize(m_heap); ++i) {
		m_heap[i]->setSprite(item.picture);
		m_heap[i]->setEnabled(item.heap > 1 && i < item.heap);
	}
	m_amountText->setText(amount(item) > 0 ? joined(amount(item)) : "");
}

int GoodsPreview::amount(const ShopItem& item) const { return item.currencyAmount; }
