#include "heroes/definitions/CatNameData.h"

#include "engine/assets/Assets.h"

#include <algorithm>

LISTED(CatNameData)

Ref<CatType> CatNameData::LoadCat(const std::string& typeId) const {
	if (std::ranges::find(m_typeIds, typeId) != m_typeIds.end()) return Assets::find<CatType>(typeId);
	Log::error("CatNameData LoadCat(string typeid) Path wasn't found. id: ", typeId);
	return {};
}

const std::vector<std::string>& CatNameData::getCatsByRarity(CatSettings::Grade grade) const {
	switch (grade) {
	case CatSettings::Grade::Common:
		return m_commonCats;
	case CatSettings::Grade::Rare:
		return m_rareCats;
	case CatSettings::Grade::Mythic:
		return m_mythicCats;
	}
	static const std::vector<std::string> none;
	Log::error("OUT OF RARITY ? :O");
	return none;
}

std::vector<Ref<CatType>> CatNameData::getAllCommonCatTypes() const {
	std::vector<Ref<CatType>> types;
	for (const std::string& id : m_typeIds) {
		if (id.ends_with("common")) types.push_back(LoadCat(id));
	}
	return types;
}
