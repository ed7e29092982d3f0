/*
 * Fills a tile from an egg's formula, whose hero type decides the title, the check mark for a
 * collected hero and the event badge.
 */
#include "events/shop/EventEggDisplayCase.h"

#include "core/ZevUtil.h"
#include "events/checklist/EventBadgeMark.h"
#include "hall/alchemy/AlchemyFormula.h"
#include "heroes/definitions/CatType.h"

LISTED(EventEggDisplayCase)

void EventEggDisplayCase::show(const AlchemyFormula* egg) {
	m_heroName->setText(CatType::titleOf(egg->m_catType));
	m_egg->setSprite(egg->m_displayImage);
	m_checkMark->setActive(ZevUtil::getCatAnyTypeCollected(egg->m_catType));
	m_eventBadgeMark->showFor(egg->m_catType);
}
