/*
 * Draws the stock on each timer tick, and animates a payment that has already been taken from it.
 * Meanwhile the row's leaving count is added to what is left, so that ticks in between keep the
 * paid picture lit; afterwards it is dimmed and its sprite flies off.
 */
#include "minigames/MinigameStock.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/WhileShown.h"

LISTED(MinigameStock)

void MinigameStock::enabled() {
	// Otherwise a hand-over that was cut short could keep a picture lit.
	m_potions.leaving = m_gems.leaving = 0;
	timerTick();
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &MinigameStock::timerTick);
}

void MinigameStock::timerTick() {
	MiniGameManager& stock = Player::instance().minigameManager;
	stock.checkRefill();
	stock.checkGems();
	draw(m_potions, stock.availableEnergy);
	draw(m_gems, stock.availableGems);
	const bool hasRoom = Player::instance().garrison.room(RewardEnum::EnergyPotion) > 0;
	m_heading->setText(ReadXML::getString(ReadXML::Game, hasRoom ? "minigame_stock" : "minigame_noRoom"));
	stock.availableFull() ? m_refillTime->stop() : m_refillTime->countTo(stock.nextRefill);
}

void MinigameStock::draw(const Row& row, int available) const {
	for (int i = 0; i < std::ssize(row.pictures); ++i)
		row.pictures[i]->setColor(i < available + row.leaving ? Color::white : m_blackColor);
}

Task MinigameStock::HandOverPotion(double delay) {
	return HandOver(m_potions, Player::instance().minigameManager.availableEnergy, delay);
}

Task MinigameStock::HandOverGem(double delay) {
	return HandOver(m_gems, Player::instance().minigameManager.availableGems, delay);
}

Task MinigameStock::HandOver(Row& row, int available, double delay) {
	row.leaving = 1;
	timerTick();
	co_await seconds(delay);
	row.leaving = 0;
	timerTick();
	// The stock was read after the payment, so it is the index of the picture that has just gone:
	// from 5 potions to 4, that is pictures[4], the fifth.
	const Ref<Image> picture = row.pictures.at(available);
	m_flyingReward->object()->setPosition(picture->object()->position());
	m_flyingReward->Show(picture->sprite(), 1);
	SoundManager::instance().Play(row.sound);
}
