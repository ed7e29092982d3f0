#pragma once

#include "engine/data/Enum.h"

// The enemies of the battle, by their looks.
ENUM(EnemyPrefab, Boar_Brown, Boar_Brown_Red, Boar_Brown_Purple, Boar_Brown_Yellow, Boar_Red, Boar_Red_Yellow,
     Boar_White, Boar_White_Yellow, Bear_Brown, Bear_Brown_Armor, Bear_Black, Bear_Panda, Bear_Panda_Armor, SIZE, NONE)
