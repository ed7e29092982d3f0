#include "frame/widgets/AnimationStartRandomizer.h"

#include "engine/base/Random.h"

LISTED(AnimationStartRandomizer)

void AnimationStartRandomizer::started() {
	m_animator->setInt("Random", Random::shared().range(m_minIntInclusive, m_maxIntExclusive));
}
