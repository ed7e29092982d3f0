#pragma once

#include "shop/purchase/ItemPreview.h"

// The pack of gems that earns the thanks for a first purchase: shown with them until then, and plainly afterwards.
class DisplayGemSmallFirst : public ItemPreview {
public:
	void show(const ShopItem& item) override;

private:
	Ref<Object> m_displayCase_gems_small, m_displayCase_gems_small_first; // each holds a preview of the gems

	FIELDS(DisplayGemSmallFirst, m_displayCase_gems_small, m_displayCase_gems_small_first)
};
