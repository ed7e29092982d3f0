#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/PointerTarget.h"
#include "frame/sound/Sound.h"

// A tree or the like, which shakes when it is tapped. It is no button: keys pass it by.
class Scenery : public PointerTarget {
public:
	void clicked(Vec2 point) override;

private:
	Ref<ParticleSystem> m_bits; // that fall off
	Ref<Sound> m_sound;

	FIELDS(Scenery, m_bits, m_sound)
};
