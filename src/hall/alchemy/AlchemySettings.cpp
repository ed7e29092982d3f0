#include "hall/alchemy/AlchemySettings.h"

#include "hall/alchemy/AlchemyUnlockableFormulas.h"

#include <algorithm>

LISTED(AlchemySettings)

namespace {
enum class ListGroup { Event, Available, TimeGated, LevelLocked, Unlisted };

ListGroup groupOf(const AlchemyFormula& formula) {
	using Status = AlchemyFormula::CraftableStatus;
	if (formula.m_status == Status::Unavailable || !formula.isInSeason()) return ListGroup::Unlisted;
	if (formula.m_status == Status::Unlockable)
		return AlchemyUnlockableFormulas::isFormulaUnlocked(formula.m_name) ? ListGroup::Available
		                                                                    : ListGroup::Unlisted;
	if (formula.isTimeGated()) return ListGroup::TimeGated;
	if (formula.isLevelLocked()) return ListGroup::LevelLocked;
	return formula.m_eventName.empty() ? ListGroup::Available : ListGroup::Event;
}
} // namespace

const AlchemyFormula* AlchemySettings::GetFormula(AlchemyCraftables craftableType) const {
	const auto found = std::ranges::find(m_formulas, craftableType, &AlchemyFormula::m_newCraftableType);
	return found == m_formulas.end() ? nullptr : &*found;
}

std::vector<const AlchemyFormula*> AlchemySettings::listed() const {
	std::vector<const AlchemyFormula*> formulas;
	for (const AlchemyFormula& formula : m_formulas) {
		if (groupOf(formula) != ListGroup::Unlisted) formulas.push_back(&formula);
	}
	std::ranges::stable_sort(formulas, {}, [](const AlchemyFormula* formula) {
		const ListGroup group = groupOf(*formula);
		return std::tuple(group, group == ListGroup::Event ? -formula->eventYear() : 0, formula->m_priorityOrder);
	});
	return formulas;
}

std::vector<const AlchemyFormula*> AlchemySettings::eggsOfSeason() const {
	std::vector<const AlchemyFormula*> eggs = listed();
	std::erase_if(eggs, [](const AlchemyFormula* formula) {
		return !formula->makesHero() || formula->m_eventName.empty() || formula->isTimeGated();
	});
	return eggs;
}
