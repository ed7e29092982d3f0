#pragma once

// Brings the developers' tools into a program that links them. The game itself knows nothing of them.
class DevTools {
public:
	// From now on each hall gets the button that opens the cheat panel. It may be called before anything else runs.
	static void install();
};
