#include "rewards/inventory/ResourceInventory.h"

#include "events/ZevrinEventManager.h"

#include <algorithm>

LISTED(ResourceInventory)

void ResourceInventory::toogle(Ref<Object> button) {
	if (isOpen()) {
		Hide();
	} else {
		Show(button);
	}
}

void ResourceInventory::Show(Ref<Object> button) {
	Show();
	setMaterials();
	placeBeside(*button);
}

// Towards the middle of the screen, and never beyond its edges.
void ResourceInventory::placeBeside(Object& button) {
	constexpr float gap = 12;
	m_boxParent->setPosition(button.placement().apply(button.rect().centre()));
	const Rect screen = object()->rect();
	const Vec2 half = m_boxParent->size() / 2;
	Vec2 place = m_boxParent->localPosition().xy();
	const float distance = button.size().y / 2 + gap + half.y;
	place.y += place.y > screen.centre().y ? -distance : distance;
	m_boxParent->setLocalPosition({std::clamp(place.x, screen.x + half.x + gap, screen.right() - half.x - gap),
	                               std::clamp(place.y, screen.y + half.y + gap, screen.top() - half.y - gap)});
}

void ResourceInventory::setMaterials() {
	ResourceInventoryItem::show(m_materialOrder, *m_itemList);
	setEventMaterials();
}

void ResourceInventory::setEventMaterials() {
	m_eventItems->clear();
	if (const auto* event = ZevrinEventManager::GetCurrentEvent())
		ResourceInventoryItem::show(event->materials(), *m_eventItems);
}
