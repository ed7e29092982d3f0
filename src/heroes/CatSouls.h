#pragma once

#include "engine/data/Enum.h"

// The embers that heroes take to rise in rank, in the order of their pictures.
ENUM(CatSouls, RedCommonSoul, GreenCommonSoul, BlueCommonSoul, RedRareSoul, GreenRareSoul, BlueRareSoul, SIZE)
