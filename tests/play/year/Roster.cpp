#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
constexpr int pagesToLookAt = 3, heroesToKeep = 30;

bool enterRoster(Gamer& gamer) {
	if (!gamer.press("Places/Roster")) return false;
	gamer.watch(0.5);
	return gamer.returnTo("Roster");
}

// Whoever can rise has a mark.
void raiseWhoCan(Gamer& gamer) {
	for (int card = 1; gamer.sees(joined("RosterCard", card)); ++card) {
		if (!gamer.sees(joined("RosterCard", card, "/Front/Ready")) || !gamer.press(joined("RosterCard", card)) ||
		    !gamer.press("Buttons/Evolve"))
			continue;
		gamer.press("Offer/Buttons/Evolve");
		gamer.watch(8);
		gamer.returnTo("Roster");
	}
}

// Beginners without a heart are there twice.
bool isSpare(Gamer& gamer, const std::string& card) {
	return gamer.sees(card) && !gamer.sees(card + "/Front/Marks/Favorite") && !gamer.sees(card + "/Front/Busy") &&
	       gamer.number(card + "/Front/Rank/Level") <= 2;
}

bool dismissOne(Gamer& gamer) {
	for (int card = 8; card > 0; --card) {
		if (!isSpare(gamer, joined("RosterCard", card)) || !gamer.press(joined("RosterCard", card)) ||
		    !gamer.press("Buttons/Dismiss"))
			continue;
		const bool isGone = gamer.pressTwice("SellCatPopup/Panel/Sell");
		return gamer.returnTo("Roster") && isGone;
	}
	return false;
}
} // namespace

void raiseHeroes(Gamer& gamer) {
	if (!gamer.sees("Places/Roster/New") || !enterRoster(gamer)) return gamer.goHome();
	for (int page = 0; page < pagesToLookAt; ++page) {
		raiseWhoCan(gamer);
		gamer.press(Key::Right);
	}
	gamer.goHome();
}

void dismissSpareHeroes(Gamer& gamer) {
	if (!enterRoster(gamer)) return gamer.goHome();
	if (gamer.number("Capacity/Amount") > heroesToKeep) {
		for (int pages = 0; pages < 20; ++pages) gamer.hit(Key::Right); // the last page has the beginners
		for (int heroes = 0; heroes < 6 && dismissOne(gamer); ++heroes) {
		}
	}
	gamer.goHome();
}
