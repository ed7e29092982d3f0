#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "shop/purchase/ItemPreview.h"

// The item's picture, alone or in a heap that grows with the pack, and how much it brings.
class GoodsPreview : public ItemPreview {
public:
	void show(const ShopItem& item) override;

protected:
	// Nothing is written for 0.
	virtual int amount(const ShopItem& item) const;

private:
	Ref<Image> m_single;
	std::vector<Ref<Image>> m_heap; // in the order in which they join it
	Ref<Label> m_amountText;

	FIELDS(GoodsPreview, m_single, m_heap, m_amountText)
};
