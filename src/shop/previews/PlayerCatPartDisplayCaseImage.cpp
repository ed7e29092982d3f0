/*
 * Finds the avatar part that an item's id unlocks and hands it with its kind to the display case.
 * The kind is read from the id first, because the search needs both.
 */
#include "shop/previews/PlayerCatPartDisplayCaseImage.h"

#include "avatar/PlayerCatPartDisplayCase.h"
#include "avatar/PlayerCatSpriteDatabase.h"
#include "shop/ShopItem.h"

LISTED(PlayerCatPartDisplayCaseImage)

void PlayerCatPartDisplayCaseImage::show(const ShopItem& item) { DisplayPlayerCatPart(item.id()); }

void PlayerCatPartDisplayCaseImage::DisplayPlayerCatPart(const std::string& unlockableId) {
	const CustomizePart kind = PlayerCatSpriteDatabase::GetPartTypeFromId(unlockableId);
	const PlayerCatPart* part =
	    PlayerCatSpriteDatabase::instance().GetPlayerCatPartFromUnlockableId(unlockableId, kind);
	// Without such a part the display case is left as it was.
	if (!part) return Log::error("No part of the avatar is unlocked by ", unlockableId);
	m_displayCase->show(*part, kind);
}
