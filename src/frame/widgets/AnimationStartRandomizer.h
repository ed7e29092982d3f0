#pragma once

#include "engine/animate/Animator.h"

// Gives an animator's parameter "Random" a chance number when its object starts, so that things alike begin apart.
class AnimationStartRandomizer : public Component {
	void started() override;

	Ref<Animator> m_animator;
	int m_minIntInclusive = 0, m_maxIntExclusive = 2;

	FIELDS(AnimationStartRandomizer, m_animator, m_minIntInclusive, m_maxIntExclusive)
};
