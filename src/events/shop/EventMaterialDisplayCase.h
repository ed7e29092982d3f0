#pragma once

#include "engine/draw/ParticleSystem.h"
#include "shop/previews/GoodsPreview.h"

// A pack of the live event's materials: all three of them in one heap.
class EventMaterialDisplayCase : public GoodsPreview {
	std::vector<Ref<Sprite>> pictures(const ShopItem& item) const override;

	FIELDS(EventMaterialDisplayCase)
};

// Throws a handful of each of the live event's materials into the air, over the window that shows a purchase.
class PopupPurchaseCompleteEventMaterial : public Component {
	void started() override;

	std::vector<Ref<ParticleSystem>> m_particleRenderers;

	FIELDS(PopupPurchaseCompleteEventMaterial, m_particleRenderers)
};
