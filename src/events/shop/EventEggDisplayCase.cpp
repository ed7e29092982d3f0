#include "events/shop/EventEggDisplayCase.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "events/checklist/EventBadgeMark.h"
#include "hall/alchemy/AlchemyFormula.h"

LISTED(EventEggDisplayCase)

void EventEggDisplayCase::show(const AlchemyFormula* egg) {
	m_heroName->setText(ReadXML::getString(ReadXML::Cats, ZevUtil::getStartString(egg->m_catType) + "_name"));
	m_egg->setSprite(egg->m_displayImage);
	m_checkMark->setActive(ZevUtil::getCatAnyTypeCollected(egg->m_catType));
	m_eventBadgeMark->showFor(egg->m_catType);
}
