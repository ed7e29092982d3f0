#pragma once

#include "battle/EnemyPrefab.h"
#include "engine/animate/Animator.h"
#include "engine/draw/SpriteRenderer.h"

// The figure of one enemy. It runs in when it is made, and is thrown out of the picture when it dies.
class BattleEnemyPrefab : public Component {
public:
	static Ref<BattleEnemyPrefab> create(EnemyPrefab kind, Ref<Object> parent);
	void makeBoss();

	void attack();
	// Its animation says when. An attack that a stagger or death interrupts never lands.
	void attackCallback() { OnAttackLanded(); }
	Event<> OnAttackLanded;

	// How far its attack, or its way in, has taken it from its place.
	Vec2 strayed() const { return (m_figure->position() - object()->position()).xy(); }

	void aniBlinkRed();
	void stagger();
	void die();

private:
	Ref<Animator> m_animator;
	std::vector<Ref<SpriteRenderer>> m_sprites;
	Ref<Object> m_figure, m_bossMarks;
	Ref<Material> m_bossMaterial;

	FIELDS(BattleEnemyPrefab, m_animator, m_sprites, m_figure, m_bossMarks, m_bossMaterial)
	OPERATIONS(BattleEnemyPrefab, attack, attackCallback)
};
