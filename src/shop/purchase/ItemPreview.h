#pragma once

#include "engine/assets/Lazy.h"

class ShopItem;

// Shows what an item of the shop is, on its tile or in the purchase popup. The item names the templates that suit it.
class ItemPreview : public Component {
public:
	// Puts a new copy of one of the item's templates below the parent.
	static Ref<Object> make(const Lazy<ItemPreview>& prefab, const ShopItem& item, Ref<Object> parent);

	// Once, on a new copy.
	virtual void show(const ShopItem& item) = 0;

	FIELDS(ItemPreview)
};
