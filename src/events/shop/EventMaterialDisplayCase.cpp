/*
 * Pictures a pack of event materials and launches their particles after a purchase. Both classes
 * take the kinds from mainMaterials, so they agree on which ones are shown.
 */
#include "events/shop/EventMaterialDisplayCase.h"

#include "events/ZevrinEventManager.h"
#include "frame/display/SpriteManager.h"

LISTED(EventMaterialDisplayCase)
LISTED(PopupPurchaseCompleteEventMaterial)

namespace {
// Those that the event has from its first day; none without an event.
std::vector<RewardEnum> mainMaterials() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	std::vector<RewardEnum> kinds = event ? event->materials() : std::vector<RewardEnum>();
	// Cuts the list to its first three; the minimum keeps a shorter list from being padded with
	// default kinds.
	kinds.resize(std::min<std::size_t>(kinds.size(), 3));
	return kinds;
}
} // namespace

std::vector<Ref<Sprite>> EventMaterialDisplayCase::pictures(const ShopItem& item) const {
	std::vector<Ref<Sprite>> icons;
	for (const RewardEnum kind : mainMaterials()) icons.push_back(SpriteManager::instance().getReward(kind));
	// Without an event or its materials, the item's ordinary pictures are used.
	return icons.empty() ? GoodsPreview::pictures(item) : icons;
}

void PopupPurchaseCompleteEventMaterial::started() {
	const std::vector<RewardEnum> kinds = mainMaterials();
	for (std::size_t i = 0; i < kinds.size(); ++i) {
		// There must be at least as many renderers as kinds, since at throws beyond the end.
		m_particleRenderers.at(i)->setMaterial(SpriteManager::instance().getMaterial(joined(kinds[i], "Material")));
		m_particleRenderers.at(i)->play();
	}
}
