#pragma once

// The player's stock of taps, which comes back by the clock, up to what the quest board's level allows.
class BattleEnergy {
public:
	static float capacity();
	static bool isFull();
	// Adds what has come back since the last time. What generators added beyond the capacity is lost here.
	static void settle();
	static void fillToMax();
	static void add(int amount);
	// Less than a whole one is enough for a last tap.
	static void spendOne();

	// An ad fills the stock too, once in half an hour.
	static bool isAdRefillDue();
	static void refillByAd();
};
