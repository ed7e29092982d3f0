#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/draw/ParticleSystem.h"

// Throws a handful of what the player has just been given into the air.
class RewardManagerCompletePopup : public Component {
public:
	// That of the current scene. A scene without one says so in the log.
	static Ref<RewardManagerCompletePopup> instance();

	void Show(RewardEnum type);

private:
	void created() override { s_instance = this; }

	static inline Ref<RewardManagerCompletePopup> s_instance;

	Ref<ParticleSystem> m_particleSystem;

	FIELDS(RewardManagerCompletePopup, m_particleSystem)
};
