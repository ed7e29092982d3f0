#include "battle/heroes/BattlePortrait.h"

LISTED(BattlePortrait)

void BattlePortrait::updateEnergyBar(float energy) {
	const bool ultReady = energy >= 1;
	m_energyBar->setFillAmount(1 - energy);
	m_portraitButton->setInteractable(ultReady);
	m_animator->setBool("UltReady", ultReady);
}
