#pragma once

#include "engine/animate/Animator.h"

// Sets off an animation now and then: a trigger of its object's animator, after a chance number of whole seconds. The
// animation calls startTimer at its beginning, and is set off anew in each frame until it does.
class AnimationRandomizer : public Component {
public:
	void startTimer();

private:
	void started() override { startTimer(); }
	void update() override;

	std::string m_trigger;
	int m_minWait = 0, m_maxWait = 0; // the longest wait is a second less

	double m_timer = 0;

	FIELDS(AnimationRandomizer, m_trigger, m_minWait, m_maxWait)
	OPERATIONS(AnimationRandomizer, startTimer)
};
