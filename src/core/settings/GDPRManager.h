#pragma once

// What the player agreed to, and the age given with it. Kept from one start of the game to the next.
class GDPRManager {
public:
	static bool hasConfirmedGDPR();
	static void setHasConfirmedGDPR(bool confirmed);
	// -1 until it is given.
	static int gdprAge();
	static void setGdprAge(int age);

	// Whether the player gave consent in this very run.
	static inline bool hasStarted = false;
};
