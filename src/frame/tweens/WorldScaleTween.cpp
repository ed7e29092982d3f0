/*
 * Adds no behaviour of its own: ScaleTween does the scaling.
 */
#include "frame/tweens/WorldScaleTween.h"

LISTED(WorldScaleTween)
