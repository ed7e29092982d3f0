/*
 * Opens the select popup and keeps the potion mark current, at the start and on each timer tick.
 */
#include "minigames/MinigameTransitioner.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "minigames/MinigamePayout.h"
#include "minigames/MinigameSelectPopup.h"

LISTED(MinigameTransitioner)

void MinigameTransitioner::openSelectPopup() { m_popupPrefab->Show(); }

void MinigameTransitioner::started() {
	markPotion();
	ExternalTimer::OnTimerTick.add(this, &MinigameTransitioner::markPotion);
}

void MinigameTransitioner::markPotion() {
	Player& player = Player::instance();
	// bringsPotion() only reads the stock, so a refill that is due has to be applied first.
	player.minigameManager.checkRefill();
	if (m_potionIcon && !player.tutManager.m_isTutorial) m_potionIcon->setActive(MinigamePayout::bringsPotion());
}
