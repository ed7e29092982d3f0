#pragma once

#include "core/buffs/Buff.h"
#include "engine/assets/Assets.h"
#include "hall/alchemy/AlchemyFormula.h"

// What the alchemists can make, what the buffs among it do, and how many potions the garrison can hold.
class AlchemySettings : public Asset {
public:
	static const AlchemySettings& instance() { return Assets::settings<AlchemySettings>(); }

	// The first one that makes it, or null.
	const AlchemyFormula* GetFormula(AlchemyCraftables craftableType) const;
	// What the station lists now: the season's formulas, those that can be made, then those that wait for their day or
	// for a higher level.
	std::vector<const AlchemyFormula*> listed() const;
	// The heroes that can be hatched only during the event that is live.
	std::vector<const AlchemyFormula*> eggsOfSeason() const;

	std::vector<AlchemyFormula> m_formulas;
	std::vector<Buff> m_buffs;
	int energyPotionMax = 5, catSpeedMax = 5, autoTapMax = 5, instantDamageMax = 5;

	FIELDS(AlchemySettings, m_formulas, m_buffs, energyPotionMax, catSpeedMax, autoTapMax, instantDamageMax)
};
