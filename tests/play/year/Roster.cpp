#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

// Whoever can rise has a mark.
void raiseHeroes(Gamer& gamer) {
	if (!gamer.sees("Places/Roster/New") || !gamer.press("Places/Roster")) return;
	gamer.watch(1.5);
	for (int card = 1; gamer.sees(joined("RosterCard", card)); ++card) {
		if (!gamer.sees(joined("RosterCard", card, "/Front/Ready"))) continue;
		if (!gamer.press(joined("RosterCard", card)) || !gamer.press("Buttons/Evolve")) continue;
		gamer.press("Offer/Buttons/Evolve");
		gamer.watch(8);
		gamer.returnTo("Icebox");
	}
	gamer.goHome();
}
