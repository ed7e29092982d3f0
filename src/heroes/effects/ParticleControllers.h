#pragma once

#include "engine/animate/Animator.h"
#include "engine/draw/ParticleSystem.h"

// Plays one burst when an animation or a screen says so.
class SingleParticlePlayer : public Component {
public:
	void PlayParticle() { m_particleSystem->play(); }

private:
	Ref<ParticleSystem> m_particleSystem;

	FIELDS(SingleParticlePlayer, m_particleSystem)
	OPERATIONS(SingleParticlePlayer, PlayParticle)
};

// The shower over a hero that has gained a level.
class CatLevelUpParticleController : public Component {
public:
	void PlayParticles();

private:
	Ref<Animator> m_animator;
	std::vector<Ref<ParticleSystem>> m_particles;

	FIELDS(CatLevelUpParticleController, m_animator, m_particles)
	OPERATIONS(CatLevelUpParticleController, PlayParticles)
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
