/*
 * Sets its object's angles to zero in every late update, after the ordinary updates.
 */
#include "heroes/effects/RotationNeutrelizer.h"

#include "engine/scene/Object.h"

LISTED(RotationNeutrelizer)

void RotationNeutrelizer::lateUpdate() { object()->setAngles({}); }
