/*
 * Builds the buttons for the current event's featured avatar parts once, when it starts. Without
 * an event the list is empty, and so is the row.
 */
#include "events/hall/PlayerItemEventGameObject.h"

#include "avatar/editor/CustomizePlayerCat.h"
#include "avatar/editor/GoToFeaturedPart.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "frame/widgets/RowList.h"

LISTED(PlayerItemEventGameObject)

void PlayerItemEventGameObject::started() {
	std::vector<FeaturedPlayerItem> items;
	if (const auto* event = ZevrinEventManager::GetCurrentEvent()) items = event->goods().m_featuredPlayerItems;
	// A part without a phase id is featured for the whole event; one with an id is dropped unless
	// that phase is live.
	std::erase_if(items, [](const FeaturedPlayerItem& item) {
		return !item.m_subEventId.empty() && !ZevrinEventManager::isEventLive(item.m_subEventId);
	});
	const Ref<CustomizePlayerCat> editor = object()->findAbove<CustomizePlayerCat>();
	m_buttonHolder->show<GoToFeaturedPart>(items, [editor](GoToFeaturedPart& button, const FeaturedPlayerItem& item) {
		button.Setup(item.buttonSprite, item.stringID, item.partType, editor);
	});
}
