#pragma once

#include "core/save/ServerSaveData.h"
#include "core/texts/ReadXML.h"

// What a player reads of a saved game.

// The level, and when it was saved.
std::string describe(const ServerSaveData& game, ReadXML::xmlSheet sheet);

// Six lines beside the same of another game, red where that one has more. What was paid for follows where it differs,
// and so does the computer; where nothing else does, when the game was last played.
std::string describeBeside(const ServerSaveData& game, const ServerSaveData& other);
