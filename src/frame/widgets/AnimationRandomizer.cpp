/*
 * Counts a chance wait down by frame time and sets the trigger once it has run out. Waits of 2 and
 * 5 give 2, 3 or 4 seconds.
 */
#include "frame/widgets/AnimationRandomizer.h"

#include "engine/base/ChanceOfLooks.h"
#include "engine/scene/Time.h"

LISTED(AnimationRandomizer)

void AnimationRandomizer::startTimer() { m_timer = chanceOfLooks().range(m_minWait, m_maxWait); }

void AnimationRandomizer::update() {
	m_timer -= Time::frame();
	if (m_timer <= 0) find<Animator>()->setTrigger(m_trigger);
}
