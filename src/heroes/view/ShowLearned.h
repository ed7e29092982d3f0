#pragma once

#include "engine/interface/Image.h"

// For the picture of a skill or a trait: what a hero has yet to learn is grey, and has a lock if the picture holds one.
void showLearned(Image& picture, bool isLearned);
