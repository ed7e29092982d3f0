/*
 * Remembers in the preferences which look the portrait's file shows, and compares it with the
 * avatar's look of now.
 */
#include "avatar/pictures/Portrait.h"

#include "core/Player.h"
#include "engine/data/Preferences.h"

namespace {
constexpr std::string_view portrayedLookKey = "portrayedLook";

// The order of the parts and the spaces between them belong to the stored value: changing either
// makes earlier portraits count as outdated.
std::string writtenLook() {
	const PlayerCatManager& cat = Player::instance().m_playerCatManager;
	return joined(cat.m_playerCatFace, " ", cat.m_playerCatBase, " ", cat.m_playerCatTail, " ", cat.m_playerCatItemGear,
	              " ", cat.m_playerCatOutfitGear, " ", cat.m_playerCatWeapon, " ", cat.m_upwardsEars);
}
} // namespace

bool Portrait::showsSavedLook() { return Preferences::instance().text(portrayedLookKey) == writtenLook(); }

void Portrait::noteSavedLook() {
	Preferences::instance().set(portrayedLookKey, writtenLook());
	Preferences::instance().keep();
}

void Portrait::noteLoss() {
	Preferences::instance().remove(portrayedLookKey);
	Preferences::instance().keep();
}
