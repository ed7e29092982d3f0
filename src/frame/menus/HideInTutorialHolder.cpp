/*
 * Hides its objects during the tutorial and shows them again when it completes.
 */
#include "frame/menus/HideInTutorialHolder.h"

#include "core/Player.h"

LISTED(HideInTutorialHolder)

void HideInTutorialHolder::created() {
	// Outside the tutorial nothing is bound, and the objects stay as the scene has them.
	if (Player::instance().tutManager.m_isTutorial) Player::bind(this, &HideInTutorialHolder::bindToPlayer);
}

void HideInTutorialHolder::bindToPlayer() {
	TutorialManager& tutorial = Player::instance().tutManager;
	// Read again, since the tutorial may be over by the time this is called.
	if (!tutorial.m_isTutorial) return ShowHiddenObjects();
	for (const Ref<Object>& object : m_objectsToHide) object->setActive(false);
	tutorial.OnTutorialComplete.add(this, &HideInTutorialHolder::ShowHiddenObjects);
}

void HideInTutorialHolder::ShowHiddenObjects() {
	for (const Ref<Object>& object : m_objectsToHide) object->setActive(true);
}
