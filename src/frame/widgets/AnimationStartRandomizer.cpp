#include "frame/widgets/AnimationStartRandomizer.h"

#include "engine/base/Random.h"

void AnimationStartRandomizer::started() {
	m_animator->setInt("Random", Random::shared().range(m_minIntInclusive, m_maxIntExclusive));
}
