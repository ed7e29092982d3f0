#pragma once

#include "engine/assets/Asset.h"

#include <vector>

// What a hero box promises: how likely heroes of each grade are.
class CatContract : public Asset {
public:
	const std::string& id() const { return name(); }

	std::vector<int> gradeWeights{10, 10, 10}; // common, rare, mythic

	FIELDS(CatContract, gradeWeights)
};
