#pragma once

#include "core/rewards/RewardEnum.h"
#include "shop/previews/GoodsPreview.h"

// A delivery that fills one of the stores: it brings as much as there is room for.
class MaterialBundleDisplayCase : public GoodsPreview {
public:
	void show(const ShopItem& item) override;

private:
	int amount(const ShopItem& item) const override;

	RewardEnum m_material = RewardEnum::Wood;
	Ref<Label> m_storeText;

	FIELDS(MaterialBundleDisplayCase, m_material, m_storeText)
};
