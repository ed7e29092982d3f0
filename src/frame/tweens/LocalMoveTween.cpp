/*
 * Moves the target in its parent's coordinates; one given to Play() stays for later plays.
 */
#include "frame/tweens/LocalMoveTween.h"

LISTED(LocalMoveTween)

void LocalMoveTween::Play(Ref<Object> target) {
	m_targetTransform = target;
	Play();
}

Vec3 LocalMoveTween::Current() const { return TargetTransform()->localPosition(); }
void LocalMoveTween::Apply(Vec3 position) { TargetTransform()->setLocalPosition(position); }
