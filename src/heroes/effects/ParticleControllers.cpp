#include "heroes/effects/ParticleControllers.h"

LISTED(SingleParticlePlayer)
LISTED(CatLevelUpParticleController)
LISTED(GarrisonLevelParticleController)

void CatLevelUpParticleController::PlayParticles() {
	m_animator->setTrigger("Play");
	for (const Ref<ParticleSystem>& particles : m_particles) particles->play();
}
