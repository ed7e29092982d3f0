#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

// The season's stall, where the wheel may be turned for nothing.
void visitFair(Gamer& gamer) {
	if (!gamer.press("Season/Fair")) return;
	if (gamer.sees("Tabs/Wheel/New") && gamer.press("Tabs/Wheel") && gamer.press("Side/Turn")) {
		gamer.watch(2);
		gamer.press("Table/Anywhere");
		gamer.press("Table/Anywhere");
	}
	gamer.goHome();
}
