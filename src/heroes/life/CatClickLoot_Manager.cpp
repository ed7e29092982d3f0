/*
 * Keeps a stock of bags that are made at the start and used again and again, a hidden one being
 * free.
 */
#include "heroes/life/CatClickLoot_Manager.h"

#include "core/settings/GarrisonSettings.h"
#include "engine/scene/Object.h"

LISTED(CatClickLoot_Manager)

void CatClickLoot_Manager::started() {
	const auto count = static_cast<std::size_t>(GarrisonSettings::instance().m_MaxLootBags);
	while (m_list.size() < count) m_list.push_back(copy(m_lootPrefab, object()));
}

void CatClickLoot_Manager::showNewLoot(Vec2 pos, RewardEnum kind) {
	const auto unused = std::ranges::find_if(m_list, [](Ref<CatClickLoot> bag) { return !bag->object()->active(); });
	if (unused == m_list.end()) return;
	const Ref<CatClickLoot> bag = *unused;
	bag->object()->setActive(true);
	bag->object()->setPosition(pos);
	bag->showLoot(kind);
}

// The amounts rise one after the other, so that each can be read.
void CatClickLoot_Manager::collectAll() {
	constexpr double secondsApart = 0.15;
	int collected = 0;
	// A bag that gives something adds one, so the third to pay waits 0.3 seconds; empty bags cost
	// no time.
	for (const Ref<CatClickLoot>& bag : m_list) collected += bag->collect(collected * secondsApart);
}
