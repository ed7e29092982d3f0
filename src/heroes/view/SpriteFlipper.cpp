/*
 * Looks upwards once for the object that holds the Cat, then compares directions in each late
 * update. A mirrored hero needs its letters mirrored too, since -1 times -1 reads the right way
 * round.
 */
#include "heroes/view/SpriteFlipper.h"

#include "heroes/view/Cat.h"

LISTED(SpriteFlipper)

void SpriteFlipper::started() {
	Ref<Object> above = object()->parent();
	// With ParentsToRoot at 3 it tries the parent and the two objects above that.
	for (int step = 1; step < ParentsToRoot && above && !above->find<Cat>(); ++step) above = above->parent();
	if (above && above->find<Cat>()) rootTransform = above;
}

void SpriteFlipper::lateUpdate() {
	if (!rootTransform || ObjectsToFlip.empty()) return;
	const Ref<Object> place = rootTransform->parent();
	const bool isMirrored = rootTransform->localScale().x < 0 || (place && place->localScale().x < 0);
	// The first object speaks for all, so they have to face the same way from the start.
	if (isMirrored == (ObjectsToFlip.front()->localScale().x < 0)) return;
	for (const Ref<Object>& flipped : ObjectsToFlip) {
		const Vec3 scale = flipped->localScale();
		flipped->setLocalScale({-scale.x, scale.y, scale.z});
	}
}
