#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "shop/purchase/ItemPreview.h"

class ImageHolder;

// The item's picture, alone or heaped in a vessel that grows with the pack, and how much it brings.
class GoodsPreview : public ItemPreview {
public:
	void show(const ShopItem& item) override;
	// For where the amount is written beside it.
	void hideAmount() { m_amountText->setEnabled(false); }

protected:
	// Nothing is written for 0.
	virtual int amount(const ShopItem& item) const;
	// What a heap is made of.
	virtual std::vector<Ref<Sprite>> pictures(const ShopItem& item) const;

private:
	Ref<Image> m_single;
	std::vector<Ref<ImageHolder>> m_heaps; // templates, from the pawful to the chest
	Ref<Object> m_heapHolder;
	Ref<Label> m_amountText;

	FIELDS(GoodsPreview, m_single, m_heaps, m_heapHolder, m_amountText)
};
