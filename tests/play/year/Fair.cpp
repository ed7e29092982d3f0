#include "core/Player.h"
#include "core/ZevUtil.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
bool hasGemsFor(Gamer& gamer, const std::string& price) {
	const int gems = gamer.temper().looksForBargains ? 0 : gamer.number(price); // or it is saving them
	return gems > 0 && gems <= Player::instance().garrison.Gems();
}

// For nothing, for tickets, and for what gold the player can easily spare.
void turnWheel(Gamer& gamer) {
	constexpr int plentyOfGold = 50000;
	if (!gamer.press("EventShopPanel/Tabs/Wheel")) return;
	const auto affords = [&] {
		if (gamer.showsPicture("Side/Turn/Price/Icon", "Gem")) return false;
		return !gamer.showsPicture("Side/Turn/Price/Icon", "Gold") || Player::instance().garrison.Gold() > plentyOfGold;
	};
	while (gamer.hasTime() && affords() && gamer.press("Side/Turn")) {
		gamer.pressTwice("Offer/Buy");
		gamer.watch(2);
		gamer.press("Table/Anywhere");
		if (!gamer.returnTo("EventShopPanel")) return;
	}
}

// One of the season's costumes, for the player's own cat or for a hero.
void buyClothes(Gamer& gamer, std::string_view tab) {
	if (!gamer.returnTo("EventShopPanel") || !gamer.press(joined("EventShopPanel/Tabs/", tab))) return;
	const char* tiles = gamer.sees("BigEventDisplayCase1") ? "BigEventDisplayCase" : "EventDisplayCase";
	for (int tile = 1; gamer.sees(joined(tiles, tile)); ++tile) {
		const std::string costume = joined(tiles, tile);
		if (!gamer.showsPicture(costume + "/Buy/Icon", "Gem") || !hasGemsFor(gamer, costume + "/Buy/Amount")) continue;
		if (gamer.press(costume)) gamer.pressTwice("Offer/Buy");
		return;
	}
}
// What the season's pass brings to those who pay gems for it.
void buyPass(Gamer& gamer) {
	if (gamer.press("Season/Events") && gamer.press("EventChecklistPopup/Tabs/Pass") && gamer.sees("Premium/Buy") &&
	    hasGemsFor(gamer, "Premium/Buy") && gamer.press("Premium/Buy"))
		gamer.pressTwice("Offer/Buy");
	gamer.goHome();
}
} // namespace

// The season's stall, where the wheel may be turned for nothing, and its pass.
void visitFair(Gamer& gamer) {
	if (!gamer.press("Season/Fair")) return;
	turnWheel(gamer);
	for (const char* tab : {"Costumes", "Looks"}) buyClothes(gamer, tab);
	gamer.goHome();
	buyPass(gamer);
}

// Whom the butterfly brings from another season, for gems. The player knows most of them soon, and lets them go.
void welcomeVisitor(Gamer& gamer) {
	if (!gamer.walkTo("ButterflyGlow/Touch") || !gamer.press("ButterflyGlow/Touch")) return;
	const Ref<Object> stage = gamer.find("Panel/Stage/Hero");
	const bool isKnown = stage && ZevUtil::getCatAnyTypeCollected(stage->find<CatBoxCatGenerator>()->catType);
	if (!isKnown && hasGemsFor(gamer, "Panel/Buy/Amount")) gamer.pressTwice("Panel/Buy");
	gamer.goHome();
}
