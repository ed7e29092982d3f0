#pragma once

#include "engine/scene/Object.h"
#include "frame/sound/Sound.h"

class BattleSceneController;

// The surface that takes the player's taps. It says when the energy is spent, and reminds an idle player of tapping.
class PlayerAttacker : public Component {
public:
	void playerTap();

private:
	void started() override;
	void update() override;
	void addTime();
	Task outofEnergyCo();

	Ref<BattleSceneController> m_battleController;
	Ref<Object> m_tutorialMarker, m_outOfEnergy;
	Ref<Sound> m_outOfEnergySound;

	int time = 0; // seconds since the last tap

	FIELDS(PlayerAttacker, m_battleController, m_tutorialMarker, m_outOfEnergy, m_outOfEnergySound)
	OPERATIONS(PlayerAttacker, playerTap)
};
