#pragma once

#include "frame/tweens/TweenBetween.h"

// Moves or resizes its rectangle. Played again on the way, it turns around where it is; while hidden, it is at its end
// at once.
class RectTween : public TweenBetween<Vec2> {
public:
	void Play() override;
	using TweenBetween::PlayFlipped;

protected:
	virtual Vec2 Current() const = 0;
	virtual float Duration() const = 0;

	float m_flipDurationModifier = 1;

	FIELDS(RectTween, m_minVal, m_maxVal, m_flipMinMax, m_flipDurationModifier)
	OPERATIONS(RectTween, PlayFlipped)
};
