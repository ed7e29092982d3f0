#pragma once

#include "shop/purchase/ItemPreview.h"

class PlayerCat;

// The player's own avatar in all the parts of a set.
class OutfitBundleDisplayCase : public ItemPreview {
public:
	void show(const ShopItem& bundle) override;

private:
	Ref<PlayerCat> m_playerCat;

	FIELDS(OutfitBundleDisplayCase, m_playerCat)
};
