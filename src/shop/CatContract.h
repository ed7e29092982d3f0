#pragma once

#include "engine/assets/Asset.h"

#include <vector>

class CatData;

// What a hero box promises: how likely heroes of each grade are.
class CatContract : public Asset {
public:
	const std::string& id() const { return name(); }

	// Adds a hero to the roster: one that chance draws, or the one of that type. Empty when there is no such type.
	Ref<CatData> GrantCat() const;
	Ref<CatData> GrantCatWithID(const std::string& id) const;

	std::vector<int> gradeWeights{10, 10, 10}; // common, rare, mythic

	FIELDS(CatContract, gradeWeights)
};
