#include "heroes/definitions/CatOutfit.h"

LISTED(CatOutfit)
