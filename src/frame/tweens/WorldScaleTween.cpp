#include "frame/tweens/WorldScaleTween.h"
