#pragma once

#include "heroes/definitions/CatType.h"

// The index of all heroes: which definitions there are, and which of them are of each grade.
class CatNameData : public Asset {
public:
	std::vector<std::string> m_typeIds; // a definition lies under its id
	std::vector<std::string> m_commonCats, m_rareCats, m_mythicCats;

	const std::vector<std::string>& getCatsByRarity(CatSettings::Grade grade) const;

	FIELDS(CatNameData, m_typeIds, m_commonCats, m_rareCats, m_mythicCats)
};
