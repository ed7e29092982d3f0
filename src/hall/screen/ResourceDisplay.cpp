/*
 * Turns changes of the garrison's amounts into page turns of a shelf. Each event picks a page
 * index, changeShow starts a new task for it, and update keeps the animator's flag set while that
 * task lasts or the focus is inside. The number of pages depends on the season, which is looked at
 * on start and again at each timer tick.
 */
#include "hall/screen/ResourceDisplay.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "engine/interface/Focus.h"
#include "events/ZevrinEventManager.h"
#include "rewards/ResourceInventoryItem.h"

LISTED(ResourceDisplay)

void ResourceDisplay::started() {
	ExternalTimer::OnTimerTick.add(this, &ResourceDisplay::followSeason);
	followSeason();
	Player::bind(this, &ResourceDisplay::bindToPlayer);
}

void ResourceDisplay::followSeason() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	// The last child counts only during an event: of three children, two are pages without one, so
	// showNext wraps before the event's page.
	m_pageCount = static_cast<int>(m_content->childCount()) - (event ? 0 : 1);
	const std::vector<RewardEnum> kinds = event ? event->materials() : std::vector<RewardEnum>();
	// The exchange stores the new kinds and yields the old ones, so the items are rebuilt only on
	// a difference and not at each tick.
	if (std::exchange(m_eventKinds, kinds) != kinds) ResourceInventoryItem::show(kinds, *m_eventItems);
}

void ResourceDisplay::showEvent() {
	if (!m_eventKinds.empty()) changeShow(m_pageCount - 1);
}

void ResourceDisplay::bindToPlayer() {
	GarrsionData& garrison = Player::instance().garrison;
	garrison.OnMaterialChanged.add(this, &ResourceDisplay::showMaterials);
	garrison.OnSoulsChanged.add(this, &ResourceDisplay::showSouls);
	garrison.OnEventChanged.add(this, &ResourceDisplay::showEvent);
}

void ResourceDisplay::changeShow(int index) {
	m_currentIndex = index;
	if (m_showing) m_showing->stop();
	m_showing = start(ShowPage());
}

Task ResourceDisplay::ShowPage() {
	constexpr double turning = 0.5, reading = 4;
	const float contentSize = m_content->child(0)->size().y;
	// Starts from wherever the content stands, so that a turn cut short by another goes on without
	// a jump.
	const Vec2 from = m_content->anchoredPosition(), to{from.x, contentSize * static_cast<float>(m_currentIndex)};
	for (double time = 0; time < turning; time += Time::frame()) {
		m_content->setAnchoredPosition(lerp(from, to, static_cast<float>(time / turning)));
		co_await nextFrame();
	}
	m_content->setAnchoredPosition(to);
	co_await seconds(reading);
}

void ResourceDisplay::update() { m_animator->setBool("Show", m_showing || isReachedByKeys()); }

bool ResourceDisplay::isReachedByKeys() const {
	return Focus::isShown() && Focus::control()->object()->isUnder(*object());
}
