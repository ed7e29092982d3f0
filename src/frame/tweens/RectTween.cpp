/*
 * Shortens a restarted run by the way left: a quarter of the way takes a quarter of Duration().
 */
#include "frame/tweens/RectTween.h"

LISTED(RectTween)

void RectTween::Play() {
	Vec2 start = StartVal();
	float duration = Duration();
	if (IsPlaying()) {
		Stop();
		start = Current();
		duration *= PartOfWay(start, EndVal());
	}
	// This jump skips Run(), so no play callback follows.
	if (!object()->shown()) return Apply(EndVal());
	Run(start, EndVal(), duration);
}
