#pragma once

#include "engine/draw/Graphic.h"
#include "frame/tweens/TweenBetween.h"

// Recolours a part of the interface, its object's own unless another is given.
class UIColorTween : public TweenBetween<Color> {
public:
	void Play() override { Play(1); }
	// Goes only a part of the way, in that part of the time.
	void Play(float toModifier);
	using TweenBetween::PlayFlipped;

private:
	void Apply(Color color) override;

	Ref<Graphic> m_img;

	FIELDS(UIColorTween, m_img, m_minVal, m_maxVal, m_flipMinMax)
	OPERATIONS(UIColorTween, PlayFlipped)
};
