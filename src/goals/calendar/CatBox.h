#pragma once

#include "engine/data/Enum.h"

// The boxes that a day of the calendar may hold.
ENUM(CatBox, None, CatBoxNovice, CatBoxElite, CatBoxHero, MysteryGift, OutfitBox)
