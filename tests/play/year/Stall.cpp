#include "core/Player.h"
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
	if (!gamer.sees("Places/Shops/New/Mark/Upgrades")) return;
	if (!openTab(gamer, "Upgrades")) return gamer.goHome();
	for (int tile = 1; gamer.sees(joined("DisplayCase", tile)); ++tile) {
		if (buyMarked(gamer, joined("DisplayCase", tile))) tile = 0;
	}
	gamer.goHome();
}

// Tickets and gems at once. Gold is for the builders, but for the first dozen heroes and for what is left over.
void recruit(Gamer& gamer) {
	constexpr int visits = 2;
	if (gamer.pressesOf("Shop/Tabs/Heroes") == visits) return;
	const bool needsHands = Player::instance().cats.getAllCatsIDs().size() < 12;
	if (!openTab(gamer, "Heroes")) return gamer.goHome();
	for (int box = 3; box > 0; --box) {
		const std::string tile = joined("BigDisplayCase", box);
		const auto affords = [&] {
			const int price = gamer.number(tile + "/Buy/Amount"), purse = gamer.number("Bar/Gold/Amount");
			const bool isForGold = gamer.showsPicture(tile + "/Buy/Icon", "Gold");
			return !isForGold || (box == 1 ? needsHands : purse > 6 * price);
		};
		while (affords() && buyMarked(gamer, tile)) {
		}
	}
	gamer.goHome();
}
