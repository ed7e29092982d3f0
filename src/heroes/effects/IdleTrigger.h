#pragma once

#include "engine/animate/Animator.h"

// Fires a trigger of the animator on its object again and again, after waits drawn by chance.
class IdleTrigger : public Component {
protected:
	IdleTrigger(int minWait, int maxWait) : m_minWait(minWait), m_maxWait(maxWait) {}
	// The name of the trigger to fire now, or nothing.
	virtual std::string drawTrigger() const = 0;

private:
	void started() override { drawWait(); }
	void lateUpdate() override;
	void drawWait();

	int m_minWait, m_maxWait; // whole seconds, without the greatest
	double m_timer = 0;

	FIELDS(IdleTrigger, m_minWait, m_maxWait)
};

ENUM(EyeTriggers, Blink, Glow, Grump, LookingOut, LookingSideways, EyeAndMouth, EyeAndSmile, ClosedEyeOpening, Yawn)

// The moods that pass over a hero's face.
class EyeAnimationTrigger : public IdleTrigger {
public:
	EyeAnimationTrigger() : IdleTrigger(4, 20) {}

private:
	std::string drawTrigger() const override;

	std::vector<EyeTriggers> m_trigger;

	FIELDS(EyeAnimationTrigger, m_trigger)
};

ENUM(CardTriggers, Flip, Shrink, Disapear)

// The tricks of a conjurer's card.
class MagicCardTrigger : public IdleTrigger {
public:
	MagicCardTrigger() : IdleTrigger(20, 60) {}

private:
	std::string drawTrigger() const override;

	std::vector<CardTriggers> m_trigger;

	FIELDS(MagicCardTrigger, m_trigger)
};
