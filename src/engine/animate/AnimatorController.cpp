/*
 * Fills a controller by handing its text to a short-lived AnimationReader.
 */
#include "engine/animate/AnimatorController.h"

#include "engine/animate/AnimationReader.h"

LISTED(AnimatorController)

void AnimatorController::read(std::string_view content) { AnimationReader(*this, content).read(); }
