#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/scene/Component.h"

// Plays one burst when an animation or a screen says so.
class SingleParticlePlayer : public Component {
public:
	void PlayParticle() { m_particleSystem->play(); }

private:
	Ref<ParticleSystem> m_particleSystem;

	FIELDS(SingleParticlePlayer, m_particleSystem)
	OPERATIONS(SingleParticlePlayer, PlayParticle)
};

// The three bursts that the animation of the garrison's new level calls for.
class GarrisonLevelParticleController : public Component {
public:
	void playShines() { m_shine1->play(); }
	void playRays() { m_rays->play(); }
	void playExplosion() { m_explosion->play(); }

private:
	Ref<ParticleSystem> m_shine1, m_rays, m_explosion;

	FIELDS(GarrisonLevelParticleController, m_shine1, m_rays, m_explosion)
	OPERATIONS(GarrisonLevelParticleController, playShines, playRays, playExplosion)
};
