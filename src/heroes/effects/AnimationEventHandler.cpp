/*
 * Carries out the calls of an animation on sounds, particles and one image. Indexes count from 0
 * and are checked by at(), which throws beyond the end of a list. Empty places among the particles
 * and sprites are passed over.
 */
#include "heroes/effects/AnimationEventHandler.h"

#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"

LISTED(AnimationEventHandler)

void AnimationEventHandler::PlaySound(int index) { SoundManager::instance().Play(m_sounds.at(index)); }

void AnimationEventHandler::playParticle(int index) {
	if (const Ref<ParticleSystem> particles = m_particles.at(index)) particles->play();
}

void AnimationEventHandler::stopParticle(int index) {
	if (const Ref<ParticleSystem> particles = m_particles.at(index)) particles->stop();
}

void AnimationEventHandler::playAllParticles() {
	// Goes through playParticle, so an empty place doesn't stop the rest.
	for (int index = 0; index < std::ssize(m_particles); ++index) playParticle(index);
}

void AnimationEventHandler::stopAllParticles() {
	for (int index = 0; index < std::ssize(m_particles); ++index) stopParticle(index);
}

void AnimationEventHandler::changeSprite(int index) {
	// Without an image the index isn't even looked at; with one, at() has checked it before the
	// plain access.
	if (m_spriteToChange && m_sprites.at(index)) m_spriteToChange->setSprite(m_sprites[index]);
}

void AnimationEventHandler::setActiveFalse() { object()->setActive(false); }

void AnimationEventHandler::DestroyObject() { destroy(object()); }
