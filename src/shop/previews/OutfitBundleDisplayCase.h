#pragma once

#include "shop/purchase/ItemPreview.h"

class CountdownLabel;
class PlayerCat;
class RowList;

// The player's own avatar in all the parts of a set. A set whose parts the player owns already counts as bought.
class OutfitBundleDisplayCase : public ItemPreview {
public:
	void show(const ShopItem& bundle) override;
	// Only dresses the figure, for a bundle that brings more than its parts.
	void wear(const ShopItem& bundle);

private:
	Ref<PlayerCat> m_playerCat;
	Ref<RowList> m_partIcon;         // a row for each part; unset on a tile
	Ref<CountdownLabel> m_timerText; // for how long an event sells it; unset on a tile

	FIELDS(OutfitBundleDisplayCase, m_playerCat, m_partIcon, m_timerText)
};
