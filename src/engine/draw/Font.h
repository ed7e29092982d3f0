#pragma once

#include "engine/draw/Atlas.h"

#include <cstdint>

// The game's typeface and its companions for scripts that it lacks, found among the system's fonts.
class Font {
public:
	static Font& instance();
};
