#include "hall/screen/ResourceDisplay.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "rewards/ResourceInventoryItem.h"

LISTED(ResourceDisplay)

void ResourceDisplay::started() {
	m_pageCount = static_cast<int>(m_content->childCount());
	if (const auto* event = ZevrinEventManager::GetCurrentEvent()) {
		ResourceInventoryItem::show(event->materials(), *m_eventItems);
	} else {
		--m_pageCount;
	}
	Player::bind(this, &ResourceDisplay::bindToPlayer);
}

void ResourceDisplay::bindToPlayer() {
	GarrsionData& garrison = Player::instance().garrison;
	garrison.OnMaterialChanged.add(this, &ResourceDisplay::showMaterials);
	garrison.OnSoulsChanged.add(this, &ResourceDisplay::showSouls);
	if (ZevrinEventManager::isAnyEventLive()) garrison.OnEventChanged.add(this, &ResourceDisplay::showEvent);
}

void ResourceDisplay::changeShow(int index) {
	m_currentIndex = index;
	if (m_showing) m_showing->stop();
	m_showing = start(ShowPage());
}

Task ResourceDisplay::ShowPage() {
	constexpr double turning = 0.5, reading = 4;
	m_animator->setBool("Show", true);
	const float contentSize = m_content->child(0)->size().y;
	const Vec2 from = m_content->anchoredPosition(), to{from.x, contentSize * static_cast<float>(m_currentIndex)};
	for (double time = 0; time < turning; time += Time::frame()) {
		m_content->setAnchoredPosition(lerp(from, to, static_cast<float>(time / turning)));
		co_await nextFrame();
	}
	m_content->setAnchoredPosition(to);
	co_await seconds(reading);
	hideAll();
}
