#pragma once

#include "heroes/definitions/CatType.h"

// The index of all heroes: which definitions there are, and which of them are of each grade.
class CatNameData : public Asset {
public:
	std::vector<std::string> m_typeIds; // a definition lies under its id
	std::vector<std::string> m_commonCats, m_rareCats, m_mythicCats;

	// Empty, with a line in the log, when there is no such definition.
	Ref<CatType> LoadCat(const std::string& typeId) const;
	const std::vector<std::string>& getCatsByRarity(CatSettings::Grade grade) const;
	// Every hero at its first rank.
	std::vector<Ref<CatType>> getAllCommonCatTypes() const;

	FIELDS(CatNameData, m_typeIds, m_commonCats, m_rareCats, m_mythicCats)
};
