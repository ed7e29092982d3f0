/*
 * A restart on the way shortens the duration too: half the way takes half the time.
 */
#include "frame/tweens/MoveTween.h"

LISTED(MoveTween)

void MoveTween::Play() {
	Vec3 start = StartVal();
	m_currentDuration = m_duration;
	if (IsPlaying()) {
		Stop();
		start = Current();
		m_currentDuration *= PartOfWay(start, EndVal());
	}
	Run(start, EndVal(), m_currentDuration);
}
