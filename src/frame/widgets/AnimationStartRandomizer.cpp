#include "frame/widgets/AnimationStartRandomizer.h"

#include "engine/base/Random.h"

LISTED(AnimationStartRandomizer)

void AnimationStartRandomizer::started() {
	static Random s_chance(1); // of its own, so that looks don't change what the game draws by chance
	m_animator->setInt("Random", s_chance.range(m_minIntInclusive, m_maxIntExclusive));
}
