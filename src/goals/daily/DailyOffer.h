#pragma once

#include "engine/base/DateTime.h"

// Three cards of gold that are taken one after the other. The first one opens a window of eight hours, after which all
// three are on offer again. The main screen's free gold is that first card as well.
class DailyOffer {
public:
	static bool isTaken(int card);
	static bool isNext(int card) { return !isTaken(card) && (card == 0 || isTaken(card - 1)); }
	// Also when no window was ever opened.
	static bool isTimeOver();
	static DateTime windowEnd();

	// Takes the first card. The caller pays it and saves.
	static void openWindow();
};
