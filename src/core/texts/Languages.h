#pragma once

#include "engine/data/Enum.h"

// What the game can speak. The names also stand in those of text files.
ENUM(Languages, ENG, RUS, GER, FRA, SPA, BRPT, POL, TCHN, SCHN, ITA, SWE, FIN, JPN)
