// Linked beside the game's own main.cpp, this makes the developers' program of it.

#include "devtools/DevTools.h"
#include "engine/scene/Scenes.h" // so that the event which the tools listen to is made first

[[maybe_unused]] static const bool hasTools = (DevTools::install(), true);
