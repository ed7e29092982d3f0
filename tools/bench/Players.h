#pragma once

#include "engine/base/DateTime.h"

#include <string>

class Application;

// A game that was saved on some day.
struct SavedGarrison {
	std::string document;
	DateTime day;
};

// Of a player who has just finished the tutorial, on a day without an event.
SavedGarrison newGarrison();
// Of a player who owns all that one can own, with a year's records, in the middle of an event. Every party is out.
SavedGarrison lateGarrison();
// Of a player whose yard looks the same, but who owns only the heroes in it and has done nothing yet.
SavedGarrison youngGarrison();

// Goes on with a game in its hall, and lets it come to rest.
void goOnWith(Application& game, const SavedGarrison& garrison);
