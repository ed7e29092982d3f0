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

void ResourceInventory::Hide() {
	Window::Hide();
	Log::info("REsourceInventory Hide() prevState: ", StateManager::instance().getState());
}

// Above or below the button, or at the side of one that stands near the screen's, in a column: so the button can be
// pressed again. Always towards the middle of the screen, and never beyond its edges.
void ResourceInventory::placeBeside(Object& button) {
	constexpr float gap = 12;
	m_boxParent->setPosition(button.placement().apply(button.rect().centre()));
	const Rect screen = object()->rect();
	const Vec2 half = m_boxParent->size() / 2, distance = button.size() / 2 + half + Vec2{gap, gap};
	const Rect room = Rect::around(screen.centre(), screen.size() - (half + Vec2{gap, gap}) * 2);
	Vec2 place = m_boxParent->localPosition().xy();
	const float vertical = place.y + (place.y > room.centre().y ? -distance.y : distance.y);
	if (room.contains({place.x, vertical})) {
		place.y = vertical;
	} else {
		place = {place.x + (place.x > room.centre().x ? -distance.x : distance.x), room.centre().y};
	}
	m_boxParent->setLocalPosition({std::clamp(place.x, room.x, room.right()), std::clamp(place.y, room.y, room.top())});
}

void ResourceInventory::setMaterials() {
	ResourceInventoryItem::show(m_materialOrder, *m_itemList);
	setEventMaterials();
}

void ResourceInventory::setEventMaterials() {
	m_eventItems->clear();
	if (const auto* event = ZevrinEventManager::GetCurrentEvent())
		ResourceInventoryItem::show(event->materials(), *m_eventItems);
	m_leftovers->setActive(ZevrinEventManager::hasLeftovers());
}
