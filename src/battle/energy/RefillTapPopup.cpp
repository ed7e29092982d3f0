/*
 * Opens the potion window, or the ad popup for a player without potions, and trades one potion for
 * a full stock of energy.
 */
#include "battle/energy/RefillTapPopup.h"

#include "battle/energy/Ads_RefillTapPopup.h"
#include "battle/rules/BattleEnergy.h"
#include "core/Player.h"
#include "frame/sound/SoundManager.h"

LISTED(RefillTapPopup)

void RefillTapPopup::Show() {
	Player::instance().garrison.energyPotion() > 0 ? Window::Show() : lazy<Ads_RefillTapPopup>()->offerRefill();
}

// The energy goes on coming back meanwhile, and nobody drinks for nothing.
void RefillTapPopup::update() { m_drink->setInteractable(!BattleEnergy::isFull()); }

void RefillTapPopup::usePotion() {
	GarrsionData& garrison = Player::instance().garrison;
	// Checked again at the press, so that the count can't fall below zero.
	if (garrison.energyPotion() <= 0) return;
	garrison.setEnergyPotion(garrison.energyPotion() - 1);
	BattleEnergy::fillToMax();
	// Saved once both potion and energy have changed.
	Player::Save(false);
	SoundManager::instance().Play(m_drinkSound);
	Hide();
}
