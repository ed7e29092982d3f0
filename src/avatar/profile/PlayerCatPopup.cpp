/*
 * Dresses the avatar in the display case, either in one part alone or in a whole look on top of
 * the saved one. Both ways set the title, the note and the rarity anew, since the window keeps
 * what was shown before.
 */
#include "avatar/profile/PlayerCatPopup.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/texts/ReadXML.h"

LISTED(PlayerCatPopup)

void PlayerCatPopup::Show(CustomizePart part, const std::string& partString, bool locked) {
	const PlayerCatPart& shown = PlayerCatSpriteDatabase::instance().getPart(partString, part);
	Window::Show();
	m_title->setText(ReadXML::getString(shown.name));
	m_lockedNote->setActive(locked);
	m_display->SetRaritySprite(shown.rarity);
	// The gear has to go before the part is tried on, or the part could go with it.
	m_display->m_playerCat->removeGear();
	m_display->m_playerCat->tryoutFadedPart(part, shown.stringID, locked, false);
}

// Translates the id of the unlockable into that of the part, and leaves the rest to Show.
void PlayerCatPopup::ShowFromUnlockableId(CustomizePart part, const std::string& unlockableId, bool locked) {
	Show(part, PlayerCatSpriteDatabase::instance().GetPartFromUnlockableId(unlockableId, part), locked);
}

void PlayerCatPopup::ShowAllParts(const std::string& catBase, const std::string& face, const std::string& item,
                                  const std::string& outfit, const std::string& weapon) {
	using enum CustomizePart;
	Window::Show();
	m_title->setText(ReadXML::getString(ReadXML::Game, "menu_customize_preview"));
	m_lockedNote->setActive(false);
	// A look of several parts has no single rarity, and without this line that of the part shown
	// last would remain.
	m_display->SetRaritySprite(PlayerCatPart::Rarity::Common);

	PlayerCat& cat = *m_display->m_playerCat;
	// Starting from the saved look is what lets an empty id below leave the avatar's own part in
	// place.
	cat.setSavedCat();
	for (const auto& [kind, id] :
	     {std::pair(Base, catBase), {Face, face}, {Item, item}, {Outfit, outfit}, {Weapon, weapon}}) {
		if (!id.empty()) cat.setPart(id, kind);
	}
}
