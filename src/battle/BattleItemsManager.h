#pragma once

#include "engine/scene/Object.h"
#include "frame/sound/Sound.h"
#include "hall/alchemy/AlchemyCraftables.h"

class BattleEnemy;
class BattleItemBallista;
class BattleSceneController;

// What the three items do: the potion doubles the heroes' pace for a minute, a ballista taps for as long, and the lance
// fells one enemy, or wounds a boss. A lance counts as used when it lands, and only then can the next one be thrown.
class BattleItemsManager : public Component {
public:
	static inline Event<AlchemyCraftables> onBattleItemUsed;

	bool canUse(AlchemyCraftables item) const;
	// The lessons give one ballista in each battle.
	bool isFree(AlchemyCraftables item) const;
	void use(AlchemyCraftables item);
	// The part of its time that is left, from 0 to 1.
	float timeLeft(AlchemyCraftables item) const;
	void stopAll();

private:
	void started() override;
	void tick();
	void spend(AlchemyCraftables item) const;
	void activateCatDamagePotion();
	void activateAutoTap();
	Task ThrowLance();
	void setDoubleAttack(bool on) const;

	Ref<BattleSceneController> m_battleController;
	Ref<BattleEnemy> m_battleEnemy;
	Ref<BattleItemBallista> ballistaPrefab;
	Ref<Object> spearPrefab;
	std::vector<Ref<Object>> m_ballistaPlaces; // taken in turn
	Ref<Sound> m_potionSound;

	int potionLife = 0; // seconds
	std::vector<Ref<BattleItemBallista>> m_ballistas;
	Ref<RunningTask> m_lance; // while it is in the air

	FIELDS(BattleItemsManager, m_battleController, m_battleEnemy, ballistaPrefab, spearPrefab, m_ballistaPlaces,
	       m_potionSound)
};
