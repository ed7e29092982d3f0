#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
bool openTab(Gamer& gamer, std::string_view tab) {
	return gamer.press("Places/Shops") && gamer.press(joined("Shop/Tabs/", tab));
}

// Buys what the mark says is within reach.
bool buyMarked(Gamer& gamer, const std::string& tile) {
	if (!gamer.sees(tile + "/New") || !gamer.press(tile)) return false;
	const bool isBought = gamer.pressTwice("Offer/Buy");
	gamer.watch(2);
	gamer.returnTo("Shop");
	return isBought;
}
} // namespace

void buildUp(Gamer& gamer) {
	if (!openTab(gamer, "Upgrades")) return gamer.goHome();
	for (int tile = 1; gamer.sees(joined("DisplayCase", tile)); ++tile) {
		if (buyMarked(gamer, joined("DisplayCase", tile))) tile = 0;
	}
	gamer.goHome();
}

void recruit(Gamer& gamer) {
	if (!openTab(gamer, "Heroes")) return gamer.goHome();
	for (int tile = 3; tile > 0; --tile) {
		while (buyMarked(gamer, joined("BigDisplayCase", tile))) {
		}
	}
	gamer.goHome();
}
