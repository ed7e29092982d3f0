/*
 * Counts a wait down in each late update, lets the subclass draw a trigger, fires it and draws the
 * next wait. The subclasses pick evenly from their lists, so a mood entered twice comes up more
 * often.
 */
#include "heroes/effects/IdleTrigger.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"

LISTED(IdleTrigger)
LISTED(EyeAnimationTrigger)
LISTED(MagicCardTrigger)

void IdleTrigger::lateUpdate() {
	m_timer -= Time::frame();
	if (m_timer > 0) return;
	// An empty name fires nothing, but a new wait is drawn all the same.
	if (const std::string trigger = drawTrigger(); !trigger.empty()) find<Animator>()->setTrigger(trigger);
	drawWait();
}

void IdleTrigger::drawWait() { m_timer = Random::shared().range(m_minWait, m_maxWait); }

std::string EyeAnimationTrigger::drawTrigger() const {
	if (m_trigger.empty()) return {};
	const EyeTriggers mood = Random::shared().pick(m_trigger);
	// The upper bound is left out, so this gives "Blink1" or "Blink2".
	return mood == EyeTriggers::Blink ? joined("Blink", Random::shared().range(1, 3)) : enumText(mood);
}

std::string MagicCardTrigger::drawTrigger() const {
	return m_trigger.empty() ? std::string() : enumText(Random::shared().pick(m_trigger));
}
