#pragma once

#include "avatar/PlayerCatSpriteDatabase.h"
#include "engine/assets/Rules.h"

#include <algorithm>

// For rules of content: refuses an id that unlocks no such part of the avatar.
inline void demandPart(const std::string& unlockableId, CustomizePart kind) {
	const auto& parts = PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind);
	const bool isKnown = std::ranges::any_of(parts, [&unlockableId](const PlayerCatPart& part) {
		return part.unlockType != PlayerCatPart::UnlockType::Cat && part.unlockableID == unlockableId;
	});
	Rules::demand(isKnown, joined("The avatar has no ", kind, " that \"", unlockableId, "\" unlocks"));
}
