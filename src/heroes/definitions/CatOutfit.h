#pragma once

#include "engine/assets/Template.h"
#include "heroes/CatSettings.h"

// One look of a hero: those that come as it rises in rank, and those that are bought, found or crafted.
class CatOutfit : public Asset {
public:
	CLASS_ENUM(OutfitType, Evolution, ShopItem, Unlock, Formula)

	Ref<Template> prefab; // the view that wears it
	std::string spritePackID;
	OutfitType outfitType = OutfitType::Evolution;
	std::string eventID; // its season, perhaps followed by "_" and more
	CatSettings::Rank evolution = CatSettings::Rank::Common;
	std::string catInfo;              // a story of its own, in the sheet Cats
	std::vector<std::string> dialogs; // what its wearers say in the hall
	bool uniqueUltimate = false;
	int m_ultimateID = 0;
	int m_colorVariant = 0;

	FIELDS(CatOutfit, prefab, spritePackID, outfitType, eventID, evolution, catInfo, dialogs, uniqueUltimate,
	       m_ultimateID, m_colorVariant)
};
