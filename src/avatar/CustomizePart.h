#pragma once

#include "engine/data/Enum.h"

// The parts of the player's avatar. Hair is the tail.
ENUM(CustomizePart, Face, Base, Hair, Item, Outfit, Weapon, SIZE)
