/*
 * Switches a seat between its empty place and a hero's card.
 */
#include "quests/start/PartySeat.h"

LISTED(PartySeat)

void PartySeat::show(Ref<CatData> hero, int questLevel) {
	m_empty->object()->setActive(!hero);
	m_card->object()->setActive(bool(hero));
	// Set before the early return, so that an emptied seat forgets the last hero's level.
	m_isTooLow = hero && hero->Level() < questLevel;
	if (!hero) return;
	m_card->setCat(hero->id);
	m_card->LevelTooLow(m_isTooLow);
	m_card->getCat()->currentState->animator->setBool("Walking", true);
}
