#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Image.h"
#include "frame/sound/Sound.h"

// What an animation calls at its moments: sounds, particles and sprites, each by its place in a list.
class AnimationEventHandler : public Component {
public:
	void PlaySound(int index);
	void playParticle(int index);
	void stopParticle(int index);
	void playAllParticles();
	void stopAllParticles();
	void changeSprite(int index);
	void setActiveFalse();
	void DestroyObject();

private:
	std::vector<Ref<Sound>> m_sounds;
	std::vector<Ref<ParticleSystem>> m_particles;
	Ref<Image> m_spriteToChange;
	std::vector<Ref<Sprite>> m_sprites;

	FIELDS(AnimationEventHandler, m_sounds, m_particles, m_spriteToChange, m_sprites)
	OPERATIONS(AnimationEventHandler, PlaySound, playParticle, stopParticle, playAllParticles, stopAllParticles,
	           changeSprite, setActiveFalse, DestroyObject)
};
