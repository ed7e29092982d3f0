/*
 * Hands the tween's angles to the object as local ones, relative to its parent.
 */
#include "frame/tweens/UIRotateTween.h"

LISTED(UIRotateTween)

void UIRotateTween::Apply(Vec3 angles) { object()->setLocalAngles(angles); }
