#include "frame/menus/HideInTutorialHolder.h"

#include "core/Player.h"

LISTED(HideInTutorialHolder)

void HideInTutorialHolder::created() {
	TutorialManager& tutorial = Player::instance().tutManager;
	if (!tutorial.m_isTutorial) return;
	for (const Ref<Object>& object : m_objectsToHide) object->setActive(false);
	tutorial.OnTutorialComplete.add(this, &HideInTutorialHolder::ShowHiddenObjects);
}

void HideInTutorialHolder::ShowHiddenObjects() {
	for (const Ref<Object>& object : m_objectsToHide) object->setActive(true);
}
