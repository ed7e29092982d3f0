#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"
#include "shop/purchase/ItemPreview.h"

class CatBoxCatGenerator;
class OutfitBundleDisplayCase;

// What a story's bundle holds, in the purchase popup: the story's picture, the avatar in its outfit, its heroes.
class ReplayBundleDisplayCase : public ItemPreview {
public:
	void show(const ShopItem& item) override;

private:
	Ref<Label> m_headline;
	TextId m_bundleName; // before the story's; empty for the story alone
	Ref<Object> m_storyBookParent;
	Ref<OutfitBundleDisplayCase> m_playerCat;          // unset for the story alone
	std::vector<Ref<CatBoxCatGenerator>> m_catParents; // as many as a bundle has heroes
	std::vector<Ref<Object>> m_ownedMarks;             // below those whom the player has already

	FIELDS(ReplayBundleDisplayCase, m_headline, m_bundleName, m_storyBookParent, m_playerCat, m_catParents,
	       m_ownedMarks)
};
