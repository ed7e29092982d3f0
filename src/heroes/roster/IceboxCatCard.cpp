/*
 * Adds the roster's marks to a hero's card: setCat asks the player's data about quests, while
 * showMarks copies flags from the list's entry, so a change of marks needs no new setCat.
 */
#include "heroes/roster/IceboxCatCard.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "heroes/roster/IceboxList.h"

LISTED(IceboxCatCard)

void IceboxCatCard::setCat(int id) {
	StoneCatCard::setCat(id);
	const bool isOnQuest = Player::instance().cats.getCat(id)->taskId != 0;
	SetUnavaliable(isOnQuest, ReadXML::getString(ReadXML::Game, "icebox_card_onQuest"));
}

void IceboxCatCard::showMarks(const IceboxVirtualCatCard& marks) {
	m_upgradePrompt->setActive(marks.m_hasPrompt);
	m_visibleImage->setActive(marks.m_isVisible);
	m_favoriteImage->setActive(marks.m_isFavorite);
}
