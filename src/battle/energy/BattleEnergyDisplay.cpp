/*
 * Shows the battle energy, read anew at each update, so spendOne and gain merely change the stock
 * and play their effects. Settling is left to the start and to the timer, which keeps it apart
 * from the drawing.
 */
#include "battle/energy/BattleEnergyDisplay.h"

#include "battle/rules/BattleEnergy.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/bars/ProgressBar.h"

LISTED(BattleEnergyDisplay)

void BattleEnergyDisplay::started() {
	BattleEnergy::settle();
	ExternalTimer::OnTimerTick.add(this, &BattleEnergyDisplay::timerTick);
}

// One whole tap comes back in four seconds.
void BattleEnergyDisplay::timerTick() {
	// Counted up first, so the first settling by the timer falls on the fourth tick, the next on
	// the eighth.
	if (++m_ticks % 4 == 0) BattleEnergy::settle();
}

void BattleEnergyDisplay::spendOne() {
	BattleEnergy::spendOne();
	m_energyParticle->play();
	m_animator->setTrigger("Pulse");
}

void BattleEnergyDisplay::gain(int amount) {
	BattleEnergy::add(amount);
	m_refillParticle->play();
	m_animator->setTrigger("Pulse");
}

void BattleEnergyDisplay::updateDisplay() {
	const Player& player = Player::instance();
	const float energy = player.battleEnergy, capacity = BattleEnergy::capacity();
	// The text drops the fraction that the bar keeps: 12.7 of 50 reads as 12/50.
	m_bar->UpdateBar(energy / capacity, joined(static_cast<int>(energy), "/", static_cast<int>(capacity)));

	const bool mayRefill = !player.tutManager.m_isTutorial;
	m_refillButton->setActive(mayRefill);
	m_refillEffect->setActive(mayRefill && !player.minigameManager.hasPlayed() && energy <= 10);
	m_adsPotion->setActive(BattleEnergy::isAdRefillDue());
}
