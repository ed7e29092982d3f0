#pragma once

#include "avatar/PlayerCatSpriteDatabase.h"
#include "engine/assets/Rules.h"

#include <algorithm>

// For rules of content: refuses an id that unlocks no such part of the avatar.
inline void demandPart(const std::string& unlockableId, CustomizePart kind) {
	const auto& parts = PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind);
	const bool isKnown = std::ranges::count(parts, unlockableId, &PlayerCatPart::unlockableID) > 0;
	Rules::demand(isKnown, joined("The avatar has no ", kind, " that \"", unlockableId, "\" unlocks"));
}
