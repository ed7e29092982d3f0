/*
 * Sorts the formulas into groups by status, season, day and level, and lists them in that order.
 * groupOf() makes the decision for one formula, listed() does the sorting, and eggsOfSeason()
 * narrows that list down to event heroes. A rule also checks that every buff needed has its entry
 * in `m_buffs`.
 */
#include "hall/alchemy/AlchemySettings.h"

#include "core/ZevUtil.h"
#include "engine/assets/Rules.h"
#include "hall/alchemy/AlchemyUnlockableFormulas.h"

#include <algorithm>
#include <map>
#include <ranges>

LISTED(AlchemySettings)

namespace {
const Rule<AlchemySettings> s_buffsRule([](const AlchemySettings& alchemy) {
	std::vector<std::string> ids{"EventBoost", "DoubleGoldDoubleExp"}; // of an advert, and from the store
	for (const AlchemyFormula& formula : alchemy.m_formulas) {
		if (formula.m_Inventory == AlchemyFormula::Inventory::GuildInventory)
			ids.push_back(ZevUtil::buffId(formula.m_newCraftableType));
	}
	for (const std::string& id : ids) {
		const bool isThere = std::ranges::count(alchemy.m_buffs, id, &Buff::buffID) > 0;
		Rules::demand(isThere, joined("`m_buffs` lacks \"", id, "\""));
	}
});

// The order matters: it is the first sorting key in listed(), so a group moved here moves in the
// station too.
enum class ListGroup { Event, Available, TimeGated, LevelLocked, Unlisted };

ListGroup groupOf(const AlchemyFormula& formula) {
	using Status = AlchemyFormula::CraftableStatus;
	if (formula.m_status == Status::Unavailable || !formula.isInSeason()) return ListGroup::Unlisted;
	// Decided before the day and the level are looked at, so neither holds back an unlocked
	// formula.
	if (formula.m_status == Status::Unlockable)
		return AlchemyUnlockableFormulas::isFormulaUnlocked(formula.m_name) ? ListGroup::Available
		                                                                    : ListGroup::Unlisted;
	// The first match counts: an event formula still waiting for its day is listed under
	// TimeGated, not Event.
	if (formula.isTimeGated()) return ListGroup::TimeGated;
	if (formula.isLevelLocked()) return ListGroup::LevelLocked;
	return formula.m_eventName.empty() ? ListGroup::Available : ListGroup::Event;
}
} // namespace

const AlchemyFormula* AlchemySettings::GetFormula(AlchemyCraftables craftableType) const {
	const auto found = std::ranges::find(m_formulas, craftableType, &AlchemyFormula::m_newCraftableType);
	return found == m_formulas.end() ? nullptr : &*found;
}

// Equals stay in the order in which they were written.
std::vector<const AlchemyFormula*> AlchemySettings::listed() const {
	std::multimap<std::tuple<ListGroup, int, int>, const AlchemyFormula*> sorted;
	for (const AlchemyFormula& formula : m_formulas) {
		const ListGroup group = groupOf(formula);
		if (group == ListGroup::Unlisted) continue;
		// Negated so that later years sort first: -2026 comes before -2025. In the other groups it
		// is 0, which leaves the order to the priority.
		const int latestYearFirst = group == ListGroup::Event ? -formula.eventYear() : 0;
		// The list points into `m_formulas`, so its pointers hold only as long as that vector is
		// not changed.
		sorted.emplace(std::tuple(group, latestYearFirst, formula.m_priorityOrder), &formula);
	}
	const auto formulas = std::views::values(sorted);
	return {formulas.begin(), formulas.end()};
}

std::vector<const AlchemyFormula*> AlchemySettings::eggsOfSeason() const {
	std::vector<const AlchemyFormula*> eggs = listed();
	// Formulas out of season are gone already. Those that wait for a level and belong to an event
	// sit in LevelLocked, and they stay.
	std::erase_if(eggs, [](const AlchemyFormula* formula) {
		return !formula->makesHero() || formula->m_eventName.empty() || formula->isTimeGated();
	});
	return eggs;
}
