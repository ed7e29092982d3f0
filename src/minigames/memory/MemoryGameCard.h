#pragma once

#include "engine/animate/Animator.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Image.h"
#include "frame/sound/Sound.h"

// A card of the memory game, with a hero's portrait on its face.
class MemoryGameCard : public Component {
public:
	// Face down, and out of sight until it flies in.
	void setCard(Ref<Sprite> portrait);
	// From a place in the world to its own.
	Task FlyIn(Vec3 from);

	Ref<Sprite> getPortrait() const { return m_image->sprite(); }
	bool mayBeTurned() const { return m_mayBeTurned; }
	void showCard();
	void hideCard();
	void setPairFound();

private:
	Ref<Object> m_card; // what flies and turns
	Ref<Image> m_image;
	Ref<Animator> m_animator;
	Ref<ParticleSystem> m_turnParticle, m_foundParticle;
	Ref<Sound> m_flipSound;

	bool m_mayBeTurned = false;

	FIELDS(MemoryGameCard, m_card, m_image, m_animator, m_turnParticle, m_foundParticle, m_flipSound)
};
