#pragma once

#include "devtools/Cheats.h"

class RowList;

// Shows a message, whatever another one says.
void tellAtOnce(const std::string& message);

// Shows cheats as buttons. What one has changed is saved, and a message names it, since most of it isn't seen here.
void showCheats(RowList& list, const std::vector<Cheats::Cheat>& cheats);
