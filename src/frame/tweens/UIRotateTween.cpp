#include "frame/tweens/UIRotateTween.h"

void UIRotateTween::Apply(Vec3 angles) { object()->setLocalAngles(angles); }
