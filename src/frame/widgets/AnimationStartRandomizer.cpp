/*
 * Draws one number at the start; the defaults 0 and 2 give 0 or 1.
 */
#include "frame/widgets/AnimationStartRandomizer.h"

#include "engine/base/ChanceOfLooks.h"

LISTED(AnimationStartRandomizer)

void AnimationStartRandomizer::started() {
	m_animator->setInt("Random", chanceOfLooks().range(m_minIntInclusive, m_maxIntExclusive));
}
