#pragma once

#include "engine/data/Enum.h"

// The tiles of the match-three board, and what two special ones make together.
ENUM(TileType, Normal, ColumnRocket, RowRocket, Bomb, Rainbow, DoubleRocket, BombRocket, RainbowRocket, DoubleBomb,
     BombRainbow, DoubleRainbow)
