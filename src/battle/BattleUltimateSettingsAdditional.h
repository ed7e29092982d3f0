#pragma once

#include "engine/assets/Asset.h"

// The names of all ultimates. Heroes and statistics know an ultimate by its place in this list.
class BattleUltimateSettingsAdditional : public Asset {
public:
	static const BattleUltimateSettingsAdditional& instance();

	std::vector<std::string> m_ultimateNames;

	FIELDS(BattleUltimateSettingsAdditional, m_ultimateNames)
};
