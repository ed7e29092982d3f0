/*
 * Makes an enemy's figure from the template named after its kind and plays its reactions. Attacks,
 * staggering and death are animator triggers, and the later ones clear those still waiting, so
 * that an outdated move can't follow.
 */
#include "battle/enemies/BattleEnemyPrefab.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"

LISTED(BattleEnemyPrefab)

Ref<BattleEnemyPrefab> BattleEnemyPrefab::create(EnemyPrefab kind, Ref<Object> parent) {
	Ref<Template> look = Assets::find<Template>("Battle_" + enumText(kind));
	if (!look) {
		Log::info("NullReferenceException EnemyPrefab");
		look = Assets::find<Template>("Enemy"); // nothing but a shadow, where no looks could be delivered
	}
	return copy(look->object(), parent)->find<BattleEnemyPrefab>();
}

void BattleEnemyPrefab::makeBoss() {
	object()->setLocalScale(object()->localScale() * 1.1f);
	m_bossMarks->setActive(true);
	for (const Ref<SpriteRenderer>& sprite : m_sprites) sprite->setMaterial(m_bossMaterial);
}

void BattleEnemyPrefab::attack() { m_animator->setTrigger(joined("Attack", Random::shared().range(1, 3))); }

void BattleEnemyPrefab::aniBlinkRed() {
	if (Player::instance().m_hideFlashingImages) return;
	// A new blow can come before the last blink is over, and two tasks would then colour the same
	// sprites at once.
	stopTasks();
	for (const Ref<SpriteRenderer>& sprite : m_sprites)
		start(ZevUtil::colorLerpPingPong(sprite, Color::white, {1, 0.55f, 0.5f, 1}, 0.2f));
}

void BattleEnemyPrefab::stagger() {
	// An attack still waiting to start would otherwise play after the stagger and land after all.
	for (const char* attack : {"Attack1", "Attack2"}) m_animator->clearTrigger(attack);
	m_animator->setTrigger("Stagger");
}

void BattleEnemyPrefab::die() {
	for (const char* waiting : {"Attack1", "Attack2", "Stagger"}) m_animator->clearTrigger(waiting);
	m_animator->setTrigger("Dead");
	// The delay leaves time for the death animation to be seen.
	destroy(object(), 1.5);
}
