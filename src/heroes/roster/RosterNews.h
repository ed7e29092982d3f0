#pragma once

#include <optional>

class CatData;

// Heroes who can rise in rank by now, but couldn't when the player last looked at the roster, and those with a new look
// to put on. Only for them does the main screen's way there show its mark, since in a large roster somebody always can
// rise.
class RosterNews {
public:
	static bool isOn() { return hero().has_value(); }
	// The first of them, by their id in the roster.
	static std::optional<int> hero();
	static void lookAt();
	// Who is on a quest can't change before they are back.
	static bool hasNewLook(const CatData& hero);
};
