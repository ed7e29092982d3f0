#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Lazy.h"
#include "engine/base/Color.h"

class BattleCatUltimate;

// All ultimates. Heroes know one by its place in the list, weapons and statistics by its name.
class BattleUltimateSettings : public Asset {
public:
	struct UltiVariants {
		std::string UltimateName;
		Lazy<BattleCatUltimate> effect;

		FIELDS(UltiVariants, UltimateName, effect)
	};

	static const BattleUltimateSettings& instance();

	// A new effect in that colour. One that there isn't is reported with whose it is, and the first stands in.
	Ref<BattleCatUltimate> GetUltimate(int ultimateID, int colorVariant, const std::string& ownerID) const;
	// The first for a name that none has.
	int idOf(std::string_view name) const;

	std::vector<UltiVariants> m_ultimatePrefabs;
	std::vector<Color> colorVariants;

	FIELDS(BattleUltimateSettings, m_ultimatePrefabs, colorVariants)
};
