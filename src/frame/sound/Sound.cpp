#include "frame/sound/Sound.h"

LISTED(Sound)
