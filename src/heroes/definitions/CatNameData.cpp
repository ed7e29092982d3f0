/*
 * Picks the list of hero names for a grade; whatever is neither Common nor Rare gets the mythic
 * list.
 */
#include "heroes/definitions/CatNameData.h"

LISTED(CatNameData)

const std::vector<std::string>& CatNameData::getCatsByRarity(CatSettings::Grade grade) const {
	switch (grade) {
	case CatSettings::Grade::Common:
		return m_commonCats;
	case CatSettings::Grade::Rare:
		return m_rareCats;
	default:
		return m_mythicCats;
	}
}
