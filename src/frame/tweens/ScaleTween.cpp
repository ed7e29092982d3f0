/*
 * A restart first jumps to m_minVal, even when flipped, and then runs the full duration.
 */
#include "frame/tweens/ScaleTween.h"

LISTED(ScaleTween)

void ScaleTween::Play() {
	if (IsPlaying()) {
		Stop();
		SetToMinVal();
	}
	Run(StartVal(), EndVal(), m_duration);
}

void ScaleTween::Apply(Vec3 scale) { (m_targetTransform ? m_targetTransform : object())->setLocalScale(scale); }
