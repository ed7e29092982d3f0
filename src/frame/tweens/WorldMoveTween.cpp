/*
 * Reads and writes the target's world position for MoveTween, and can play the way reversed.
 */
#include "frame/tweens/WorldMoveTween.h"

LISTED(WorldMoveTween)

void WorldMoveTween::PlayFlipped() {
	// Turned for this one Play only; the second flip brings the authored direction back.
	m_flipMinMax = !m_flipMinMax;
	Play();
	m_flipMinMax = !m_flipMinMax;
}

Vec3 WorldMoveTween::Current() const { return TargetTransform()->position(); }
void WorldMoveTween::Apply(Vec3 position) { TargetTransform()->setPosition(position); }
