/*
 * Switches a tab between its locked and unlocked picture, and its button with it.
 */
#include "quests/panel/QuestTab.h"

#include "engine/interface/Button.h"
#include "engine/scene/Object.h"

LISTED(QuestTab)

void QuestTab::setUnlocked(bool unlocked) {
	find<Button>()->setInteractable(unlocked);
	m_unlocked->object()->setActive(unlocked);
	m_locked->object()->setActive(!unlocked);
}
