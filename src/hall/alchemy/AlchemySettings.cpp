#include "hall/alchemy/AlchemySettings.h"

LISTED(AlchemySettings)

const AlchemyFormula* AlchemySettings::GetFormula(AlchemyCraftables craftableType) const {
	const auto found = std::ranges::find(m_formulas, craftableType, &AlchemyFormula::m_newCraftableType);
	return found == m_formulas.end() ? nullptr : &*found;
}
