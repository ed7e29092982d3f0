#pragma once

// Heroes who can rise in rank by now, but couldn't when the player last looked at the roster. Only for them does the
// main screen's way there show its mark, since in a large roster somebody always can.
class RosterNews {
public:
	static bool isOn();
	static void lookAt();
};
