#include "avatar/PlayerCatSpriteDatabase.h"

#include <algorithm>

LISTED(PlayerCatSpriteDatabase)

const std::vector<PlayerCatPart>& PlayerCatSpriteDatabase::GetAllPartsOfType(CustomizePart kind) const {
	switch (kind) {
	case CustomizePart::Face:
		return faces;
	case CustomizePart::Base:
		return bases;
	case CustomizePart::Hair:
		return tails;
	case CustomizePart::Item:
		return itemGears;
	case CustomizePart::Outfit:
		return outfitGears;
	case CustomizePart::Weapon:
		return weapons;
	default:
		throw std::runtime_error(joined(kind, " has not been implemented"));
	}
}

std::string PlayerCatSpriteDatabase::GetPartFromUnlockableId(const std::string& id, CustomizePart kind) const {
	const std::vector<PlayerCatPart>& parts = GetAllPartsOfType(kind);
	const auto part = std::ranges::find(parts, id, &PlayerCatPart::unlockableID);
	return part == parts.end() ? "" : part->stringID;
}
