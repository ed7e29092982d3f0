#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "shop/purchase/ItemPreview.h"

// What a building will be like after the upgrade that is offered. All its looks stand side by side, and the one of the
// offered level stands out.
class UpgradeDisplayCase : public ItemPreview {
public:
	void show(const ShopItem& item) override;
	// The level that is bought, counted from 1.
	virtual void initialize(int upLevel);

protected:
	void highlightTier(int tier);

private:
	Ref<Label> m_headline;
	TextId m_stringID; // stands before the level
	// A picture for each look, and below it the levels that have this look.
	std::vector<Ref<Image>> currentImages;
	std::vector<Ref<Label>> m_texts;
	Ref<Object> m_glow; // behind the look that stands out

	FIELDS(UpgradeDisplayCase, m_headline, m_stringID, currentImages, m_texts, m_glow)
};
