#include "heroes/definitions/Trait.h"

LISTED(Trait)
