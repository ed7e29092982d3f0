#include "heroes/CatSettings.h"

LISTED(CatSettings)
