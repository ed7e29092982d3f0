#pragma once

#include "engine/data/Enum.h"

// What colours the parts of the avatar come in, and the banners of alliances.
ENUM(OutfitColor, Black, Gray, White, Brown, Red, Yellow, Green, Blue, Purple, Special, Cat, SIZE)
