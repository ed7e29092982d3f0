#include "frame/widgets/AnimationRandomizer.h"

#include "engine/base/Random.h"
#include "engine/scene/Time.h"

LISTED(AnimationRandomizer)

void AnimationRandomizer::startTimer() {
	static Random s_chance(1); // of its own, so that looks don't change what the game draws by chance
	m_timer = s_chance.range(m_minWait, m_maxWait);
}

void AnimationRandomizer::update() {
	m_timer -= Time::frame();
	if (m_timer <= 0) find<Animator>()->setTrigger(m_trigger);
}
