/*
 * Decides when the boost's button is offered, and gives it the material's picture and the
 * multiplier.
 */
#include "events/checklist/buff/EventCatBuffButton.h"

#include "core/Player.h"
#include "events/checklist/buff/EventCatBuff.h"

LISTED(EventCatBuffButton)

bool EventCatBuffButton::isOffered() const {
	if (!ZevrinEventManager::isAnyEventLive() || Player::instance().tutManager.m_isTutorial) return false;
	return !m_inQuestboard || EventCatBuff::CheckIAPCatsBought() > 0;
}

void EventCatBuffButton::showOffer() {
	m_img->setSprite(EventCatBuff::materialIcon());
	// Without a hero the multiplier would read "x1", so the text stays empty.
	m_boostText->setText(EventCatBuff::CheckIAPCatsBought() > 0 ? EventCatBuff::multiplierText() : "");
}
