/*
 * Copies a template, sets the copy's parent and only then lets it show the item.
 */
#include "shop/purchase/ItemPreview.h"

LISTED(ItemPreview)

Ref<Object> ItemPreview::make(const Lazy<ItemPreview>& prefab, const ShopItem& item, Ref<Object> parent) {
	const Ref<ItemPreview> preview = prefab.another();
	preview->object()->setParent(parent);
	preview->show(item);
	return preview->object();
}
