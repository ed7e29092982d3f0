#pragma once

#include "battle/EnemyPrefab.h"
#include "engine/scene/Object.h"
#include "frame/sound/Sound.h"

#include <string>

class Animator;
class BattleEnemiesHolder;
class BattleEnemyPrefab;
class BattleLootSpawner;
class BattleSceneController;
class DamageTexts;
class EffectPool;
class EnemyHealthBar;
class QuestType;

// The other side of a battle: enemies who are fought one after another. Damage makes them angry, and an angry one
// knocks the energy out of a hero.
class BattleEnemy : public Component {
public:
	enum class Blow {
		Tap,
		Arrow,
		Hero, // the only kind that counts in full, even where the enemy had less left
		Avatar,
		Part, // of an ultimate, before its last hit
		Heavy // makes the enemy stagger and forget its counterattack
	};

	// The kind of enemy that fell, and the battle's background.
	static inline Event<EnemyPrefab, std::string> OnEnemyDead;

	// A heavy blow makes a boss drop loot by this chance, in percent.
	void setEnemies(const QuestType& type, int bossLootChance);

	// Nothing happens once the battle has ended.
	void takeDamage(float damage, Blow blow);
	// In equal parts, each after its wait in seconds.
	void delayedTakeDamage(float damage, std::vector<float> waits) { start(TakeParts(damage, std::move(waits))); }
	// The counterattack lands.
	void enemyAttackCallback();

	float currentHP() const { return m_currentHP; }
	// Where blows are aimed.
	Ref<Object> target() const { return m_target; }

private:
	void instantiateEnemy();
	Task TakeParts(float damage, std::vector<float> waits);
	void showBlow(float damage, Blow blow);
	void stagger();
	void anger(float damage);
	void hasDied();

	Ref<BattleSceneController> m_battleController;
	Ref<BattleLootSpawner> m_battleLootSpawner;
	Ref<BattleEnemiesHolder> m_battleEnemiesHolder;
	Ref<EnemyHealthBar> m_healthBar;
	Ref<Object> m_figureParent, m_target;
	Ref<Animator> m_animator;
	Ref<EffectPool> m_hitParticles, m_catHitParticles, m_autoHitParticles;
	Ref<DamageTexts> m_damageTexts;
	Ref<Sound> m_impactSound;

	std::vector<float> m_enemyHPs;       // of those who still stand; the last one is being fought
	std::vector<EnemyPrefab> m_enemyIDs; // the kinds that the quest fixes, in the same order
	std::vector<EnemyPrefab> m_enemyPool;
	Ref<BattleEnemyPrefab> m_currentEnemy;
	EnemyPrefab m_currentEnemyType = EnemyPrefab::NONE;
	float m_currentHP = 0, m_currentHPMax = 0;
	int m_bossLootChance = 0;
	float m_aggro = 0;
	bool m_attacking = false;

	FIELDS(BattleEnemy, m_battleController, m_battleLootSpawner, m_battleEnemiesHolder, m_healthBar, m_figureParent,
	       m_target, m_animator, m_hitParticles, m_catHitParticles, m_autoHitParticles, m_damageTexts, m_impactSound)
};
