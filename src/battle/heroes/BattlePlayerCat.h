#pragma once

#include "battle/heroes/BattleFighter.h"

class BattleSceneController;

// The avatar in battle. It strikes once a second, as hard as a tap, and uses its weapon's ultimate by itself.
class BattlePlayerCat : public BattleFighter {
public:
	void rest();

private:
	void started() override;
	void attackTick();
	void attackCallback() override;
	void ultHitCallback() override;

	Ref<BattleSceneController> m_controller;
	Ref<PlayerCat> m_playerCat;
	Ref<Sound> m_slashSound;

	bool m_isBusy = false; // until its blow has landed
	int ultEnergy = 0;

	FIELDS(BattlePlayerCat, m_controller, m_playerCat, m_slashSound)
};
