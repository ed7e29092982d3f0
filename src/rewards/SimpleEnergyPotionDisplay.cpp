/*
 * Reads both numbers afresh on each call, so a changed stock shows only after another
 * updateDisplay.
 */
#include "rewards/SimpleEnergyPotionDisplay.h"

#include "core/Player.h"

LISTED(SimpleEnergyPotionDisplay)

void SimpleEnergyPotionDisplay::updateDisplay() {
	const GarrsionData& garrison = Player::instance().garrison;
	text->setText(joined(garrison.energyPotion(), "/", garrison.capacity(RewardEnum::EnergyPotion)));
}
