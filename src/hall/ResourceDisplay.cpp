/*
 * Counts the pages once, at creation, and then slides the content to the page asked for within
 * half a second.
 */
#include "hall/ResourceDisplay.h"

#include "engine/scene/Time.h"
#include "events/ZevrinEventManager.h"

LISTED(ResourceDisplay)

void ResourceDisplay::created() {
	m_pageCount = static_cast<int>(m_content->childCount());
	if (const auto* event = ZevrinEventManager::GetCurrentEvent()) {
		ResourceInventoryItem::show(event->materials(), *m_eventItems);
	} else {
		// Without an event the last page is not counted: with three children, showNext() goes from
		// 0 to 1 and back to 0.
		--m_pageCount;
	}
}

void ResourceDisplay::changeShow(int index) {
	m_currentIndex = index;
	// Two moves running at once would both set the position.
	if (m_moving) m_moving->stop();
	m_moving = start(MoveToPage());
}

Task ResourceDisplay::MoveToPage() {
	constexpr double duration = 0.5;
	const float contentSize = m_content->child(0)->size().y;
	// With pages 300 high, page 2 lies at y = 600.
	const Vec2 from = m_content->anchoredPosition(), to{from.x, contentSize * static_cast<float>(m_currentIndex)};
	for (double time = 0; time < duration; time += Time::frame()) {
		m_content->setAnchoredPosition(lerp(from, to, static_cast<float>(time / duration)));
		co_await nextFrame();
	}
	m_content->setAnchoredPosition(to);
}
