#pragma once

#include "devtools/Cheats.h"

class RowList;

// Shows cheats as buttons. What one has changed is saved.
void showCheats(RowList& list, const std::vector<Cheats::Cheat>& cheats);
