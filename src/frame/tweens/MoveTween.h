#pragma once

#include "frame/tweens/TweenBetween.h"

// Moves an object, its own unless another is given. Played again on the way, it goes on from where that is.
class MoveTween : public TweenBetween<Vec3> {
public:
	void Play() override;
	Ref<Object> TargetTransform() const { return m_targetTransform ? m_targetTransform : object(); }
	// Seconds that the latest play takes.
	float CurrentDuration() const { return m_currentDuration; }

protected:
	virtual Vec3 Current() const = 0;

	Ref<Object> m_targetTransform;

private:
	float m_currentDuration = 0;

	FIELDS(MoveTween, m_targetTransform, m_minVal, m_maxVal, m_flipMinMax)
};
