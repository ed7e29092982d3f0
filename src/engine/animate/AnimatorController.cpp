#include "engine/animate/AnimatorController.h"

#include "engine/animate/AnimationReader.h"

void AnimatorController::read(std::string_view content) { AnimationReader(*this, content).read(); }

DESCRIBE(AnimatorController)
