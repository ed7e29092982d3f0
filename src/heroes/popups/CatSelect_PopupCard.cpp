/*
 * Fills a hero's card in the picker and settles at init why the hero can't be chosen, which
 * setSelected then reads, so init has to run first.
 */
#include "heroes/popups/CatSelect_PopupCard.h"

#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

LISTED(CatSelect_PopupCard)

static std::string refusalOf(CatData& hero, int level) {
	// The collection's own reason comes first, so a hero that is held back and also too low in
	// level reports only the former.
	const std::string reason = Player::instance().cats.reasonToStay(hero);
	if (!reason.empty()) return ReadXML::getString(ReadXML::Game, reason);
	if (hero.Level() >= level) return "";
	return filled(ReadXML::getString(ReadXML::Game, "tooltip_errorherolvl"), hero.Name(), level);
}

void CatSelect_PopupCard::init(Ref<CatData> cat, int level) {
	setCat(cat->id);
	m_favoriteImg->setActive(Player::instance().cats.isFavorite(cat->id));
	m_busyImg->setActive(cat->taskId != 0);
	LevelTooLow(cat->Level() < level);
	m_refusal = refusalOf(*cat, level);
}

void CatSelect_PopupCard::setSelected(bool isSelected, bool isFull) {
	m_checkmark->setActive(isSelected);
	// A full picker greys only the cards that aren't chosen.
	m_disableMarker->setActive(!isSelected && (isFull || !m_refusal.empty()));
}
