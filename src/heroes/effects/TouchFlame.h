#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Button.h"

// A flame that may be touched once in each visit of the hall. The alchemists keep count.
class TouchFlame : public Component {
public:
	void TapFlame();

private:
	Ref<Button> m_secretButton;
	Ref<ParticleSystem> m_sparkEffect;

	FIELDS(TouchFlame, m_secretButton, m_sparkEffect)
	OPERATIONS(TouchFlame, TapFlame)
};
