#pragma once

#include "battle/heroes/BattleFighter.h"

class BattleEnemyPrefab;
class DamageTexts;

// A hero or the avatar who shows its ultimate to an enemy that can be provoked, but not hurt.
class FakeBattleCat : public BattleFighter {
public:
	void setCat(const CatType& type, Ref<CatOutfit> look);
	void setAvatar(const std::string& weaponID);
	const TextId& ultimateTitle() const { return m_ultimate->m_title; }
	// Does nothing while the last one is under way.
	void useUltimate();

private:
	void started() override;
	void ultHitCallback() override { start(damageEnemy()); }
	Task damageEnemy();

	Ref<PlayerCat> m_playerCat; // hidden until it is needed
	Ref<BattleEnemyPrefab> m_enemy;
	Ref<DamageTexts> m_damageTexts;
	Ref<Sound> m_impactSound;

	bool usingUlt = false;

	FIELDS(FakeBattleCat, m_playerCat, m_enemy, m_damageTexts, m_impactSound)
	OPERATIONS(FakeBattleCat, useUltimate)
};
