/*
 * Opens the window and puts a preview made from the item's imagePrefab below m_goods.
 */
#include "shop/purchase/PopupPurchaseCompleteDefault.h"

#include "shop/ShopItem.h"
#include "shop/purchase/ItemPreview.h"

LISTED(PopupPurchaseCompleteDefault)

void PopupPurchaseCompleteDefault::Show(const ShopItem& item) {
	Window::Show();
	ItemPreview::make(item.imagePrefab, item, m_goods);
}
