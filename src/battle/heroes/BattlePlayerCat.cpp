/*
 * Lets the avatar act on timer ticks: a scratch that gathers energy, or the ultimate once there is
 * enough. A tick that comes before the last blow has landed is skipped.
 */
#include "battle/heroes/BattlePlayerCat.h"

#include "avatar/PlayerCat.h"
#include "battle/BattleEnemy.h"
#include "battle/BattleSceneController.h"
#include "core/ExternalTimer.h"
#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"

LISTED(BattlePlayerCat)

void BattlePlayerCat::started() {
	m_playerCat->setSavedCat();
	takeAvatar(*m_playerCat);
	ExternalTimer::OnTimerTick.add(this, &BattlePlayerCat::attackTick);
}

void BattlePlayerCat::rest() { m_playerCat->setKittenState("Idle"); }

void BattlePlayerCat::attackTick() {
	if (!m_controller->battlePlaying() || m_isBusy) return;
	m_isBusy = true;
	// At 2 to 11 a scratch, this takes between 10 and 50 scratches.
	if (ultEnergy >= 100) {
		ultEnergy = 0;
		return playUlt();
	}
	ultEnergy += Random::shared().range(2, 11);
	m_playerCat->setKittenState("Scratch");
	playAttack();
}

void BattlePlayerCat::attackCallback() {
	// Cleared even when the fight is over, or the avatar would stand idle in the next.
	m_isBusy = false;
	if (!m_controller->battlePlaying()) return;
	SoundManager::instance().PlaySolo(m_slashSound);
	m_controller->enemy()->takeDamage(m_controller->terms().tapDamage, BattleEnemy::Blow::Avatar);
}

void BattlePlayerCat::ultHitCallback() {
	m_isBusy = false;
	// A tap of 5 gives 100 to 200.
	const float damage = m_controller->terms().tapDamage * 10 * Random::shared().range(2.f, 4.f);
	m_controller->enemy()->delayedTakeDamage(damage, m_ultimate->m_damageTimers);
}
