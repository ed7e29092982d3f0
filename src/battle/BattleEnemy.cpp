/*
 * Leads the enemies of a battle on one after another. setEnemies() must come first, as it fills
 * the wave that instantiateEnemy() reads from the back. Every blow passes through takeDamage(),
 * which counts and shows it, then either angers the enemy towards a counterattack or lets it die.
 * A death brings the next enemy, or victory after the last.
 */
#include "battle/BattleEnemy.h"

#include "battle/BattleSceneController.h"
#include "battle/enemies/BattleEnemiesHolder.h"
#include "battle/enemies/BattleEnemyPrefab.h"
#include "battle/enemies/DamageTexts.h"
#include "battle/enemies/EnemyHealthBar.h"
#include "battle/heroes/BattleCat.h"
#include "battle/items/BattleLootSpawner.h"
#include "engine/animate/Animator.h"
#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"
#include "quests/QuestSettings.h"

LISTED(BattleEnemy)

void BattleEnemy::setEnemies(const QuestType& type, int bossLootChance) {
	m_enemyHPs = m_battleController->terms().wave();
	m_enemyIDs = type.getSpecificEnemies();
	m_enemyPool = m_battleEnemiesHolder->kindsOf(type.enemyPool);
	// A chance of 0 means that stagger() drops no loot in ordinary battles.
	m_bossLootChance = type.isBoss() ? bossLootChance : 0;
	m_healthBar->OnFilled.add(m_battleController.get(), &BattleSceneController::actualStartBattle);
	instantiateEnemy();
}

void BattleEnemy::instantiateEnemy() {
	const BattleTerms& terms = m_battleController->terms();
	// How many come after this one. Of three enemies, the first has 2 waiting and shows as wave 1;
	// the last has 0, gets the leader's HP and shows as wave 3.
	const std::size_t waiting = m_enemyHPs.size() - 1;
	m_currentHP = m_enemyHPs.back();
	m_currentHPMax = waiting == 0 ? terms.leaderHP() : terms.enemyMaxHP;
	m_aggro = 0;
	m_attacking = false;

	// Specific enemies come at the end, in reverse: with five enemies and two ids, the first three
	// are random, then come ids 1 and 0.
	m_currentEnemyType = waiting < m_enemyIDs.size() ? m_enemyIDs[waiting] : Random::shared().pick(m_enemyPool);
	m_currentEnemy = BattleEnemyPrefab::create(m_currentEnemyType, m_figureParent);
	m_currentEnemy->OnAttackLanded.add(this, &BattleEnemy::enemyAttackCallback);
	if (terms.isBoss) m_currentEnemy->makeBoss();

	m_healthBar->fillBar(terms.shown(m_currentHP), terms.shown(m_currentHPMax));
	m_healthBar->updateWaveBar(terms.getTotalEnemies() - static_cast<int>(waiting), terms.getTotalEnemies());
}

void BattleEnemy::takeDamage(float damage, Blow blow) {
	if (m_battleController->hasEnded()) return;
	// A hero's blow counts in full, others only up to the HP left: 50 damage against 20 HP adds 50
	// or 20.
	m_battleController->addDamage(blow == Blow::Hero ? damage : std::min(damage, m_currentHP));
	m_currentHP = std::max(0.f, m_currentHP - damage);
	showBlow(damage, blow);
	// Must come before anger(), which does nothing while an attack is under way.
	if (blow == Blow::Heavy) stagger();
	m_currentHP > 0 ? anger(damage) : hasDied();
}

Task BattleEnemy::TakeParts(float damage, std::vector<float> waits) {
	for (std::size_t i = 0; i < waits.size(); ++i) {
		co_await seconds(waits[i]);
		// 90 damage with three waits makes three blows of 30, the last one heavy. If the enemy
		// dies in between, the rest hits the next.
		takeDamage(damage / static_cast<float>(waits.size()), i + 1 == waits.size() ? Blow::Heavy : Blow::Part);
	}
}

void BattleEnemy::showBlow(float damage, Blow blow) {
	m_animator->setTrigger("Damaged");
	m_currentEnemy->aniBlinkRed();
	m_healthBar->updateHealthBar(m_battleController->terms().shown(m_currentHP));
	const Vec2 aside = m_currentEnemy->strayed();
	switch (blow) {
	case Blow::Hero:
	case Blow::Avatar:
		m_catHitParticles->next(aside);
		return;
	case Blow::Arrow:
		m_autoHitParticles->next();
		return;
	case Blow::Part:
	case Blow::Heavy:
		m_damageTexts->show(m_battleController->terms().shown(damage));
		[[fallthrough]];
	case Blow::Tap:
		m_hitParticles->next(aside);
		SoundManager::instance().Play(m_impactSound);
	}
}

void BattleEnemy::stagger() {
	m_attacking = false;
	m_currentEnemy->stagger();
	if (Random::shared().range(0, 100) < m_bossLootChance) m_battleLootSpawner->spawnLoot(false);
}

void BattleEnemy::anger(float damage) {
	if (m_attacking) return;
	const bool isBoss = m_battleController->terms().isBoss;
	const float share = damage / (isBoss ? QuestSettings::instance().m_enemyCounterDamage : m_currentHPMax);
	// Losing a tenth of its HP adds about 50 to 75, so an ordinary enemy strikes after two or
	// three such blows.
	m_aggro += share * static_cast<float>(Random::shared().range(500, 751));
	if (m_aggro <= 100) return;
	m_aggro = 0;
	m_attacking = true;
	m_currentEnemy->attack();
}

void BattleEnemy::enemyAttackCallback() {
	m_attacking = false;
	const auto& party = m_battleController->party();
	if (party.empty() || m_battleController->hasEnded()) return;
	const auto size = static_cast<float>(party.size());
	// One hero bears the loss for all: in a party of four it lies between 60 and 120.
	Random::shared().pick(party)->addToEnergy(-30 * size, -15 * size);
}

void BattleEnemy::hasDied() {
	OnEnemyDead(m_currentEnemyType, m_battleController->backgroundName());
	m_currentEnemy->die();
	// The entry must go before the next two steps, which judge by what is left whether this was
	// the last enemy.
	m_enemyHPs.pop_back();
	m_battleLootSpawner->spawnLoot(m_enemyHPs.empty());
	m_enemyHPs.empty() ? m_battleController->playVictory(true) : instantiateEnemy();
}
