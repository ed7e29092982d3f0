#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/draw/ParticleSystem.h"

// Throws a handful of what the player has just been given into the air.
class RewardManagerCompletePopup : public Component {
public:
	void Show(RewardEnum type);

private:
	void created() override;

	Ref<ParticleSystem> m_particleSystem;

	FIELDS(RewardManagerCompletePopup, m_particleSystem)
};
