/*
 * Paints one tile from the values it is handed and keeps no state of the card. Claimed and closed
 * days are both at half brightness, and the check mark tells them apart.
 */
#include "shop/cards/MonthlyCardDay.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"

LISTED(MonthlyCardDay)

void MonthlyCardDay::Show(State state, const Reward& reward, int day, bool isNext) {
	const float brightness = state == State::Open ? 1 : 0.5f;
	m_image->setSprite(SpriteManager::instance().getReward(reward.Type));
	m_image->setColor({brightness, brightness, brightness, 1});
	m_amountText->setText(joined(reward.amount));
	m_dayText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_calendar_day"), day));
	m_checkMark->setActive(state == State::Claimed);
	currentIndicatorImage->setActive(isNext);
}
