#pragma once

// The portrait's file belongs to the machine, not to the save: a restored game may bring another avatar than it shows.
class Portrait {
public:
	static bool showsSavedLook();
	// The file has just been written.
	static void noteSavedLook();
	// The file is gone or damaged, so that a new portrait is due.
	static void noteLoss();
};
