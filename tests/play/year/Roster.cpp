/*
 * Raises, boosts and dismisses heroes by going through the numbered cards of the roster. Each
 * habit enters by enterRoster() and comes back to the roster's window after dealing with a hero,
 * because the next card can be pressed only from there. Wishes tells how much gold is being saved
 * and which heroes are still needed.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "heroes/CatSettings.h"
#include "heroes/view/CatCard.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"
#include "tests/play/year/Wishes.h"

namespace {
// The loop in dismissOne() starts at an 8 of its own, which has to change together with
// cardsOnAPage.
constexpr int heroesToKeep = 30, cardsOnAPage = 8;

bool enterRoster(Gamer& gamer) {
	if (!gamer.press("Places/Roster")) return false;
	gamer.watch(0.5);
	// Clears away whatever else has opened; false means that this led back to the hall.
	return gamer.returnTo("Roster");
}

// Whoever can rise has a mark, and whoever is dear a heart. What costs much more than the player can easily spare waits
// until the savings are spent.
void raiseWhoCan(Gamer& gamer) {
	const int savings = Wishes::goldToSave();
	for (int card = 1; gamer.sees(joined("RosterCard", card)); ++card) {
		if (!gamer.sees(joined("RosterCard", card, "/Front/Ready")) ||
		    !gamer.sees(joined("RosterCard", card, "/Front/Marks/Favorite")) ||
		    !gamer.press(joined("RosterCard", card)) || !gamer.press("Buttons/Evolve"))
			continue;
		// With 9000 to save, a rise that costs 2999 goes ahead and one for 3000 waits. With
		// nothing to save, any price will do.
		if (savings == 0 || gamer.number("Offer/Costs/Gold") < savings / 3) {
			gamer.press("Offer/Buttons/Evolve");
			gamer.watch(8);
		}
		gamer.returnTo("Roster");
	}
}

// Whoever has no heart is there twice. Masters are kept all the same, and some for an egg.
bool isSpare(Gamer& gamer, const std::string& card) {
	// Seeing the card comes first, since the last condition uses what find() returns without
	// asking whether it is there.
	return gamer.sees(card) && !gamer.sees(card + "/Front/Marks/Favorite") && !gamer.sees(card + "/Front/Busy") &&
	       gamer.number(card + "/Front/Rank/Level") < CatSettings::instance().maxLevel &&
	       !Wishes::needs(gamer.find(card)->findBelow<CatCard>()->m_catID);
}

bool dismissOne(Gamer& gamer) {
	// From the last card to the first, as the newcomers are at the end.
	for (int card = 8; card > 0; --card) {
		if (!isSpare(gamer, joined("RosterCard", card)) || !gamer.press(joined("RosterCard", card)) ||
		    !gamer.press("Buttons/Dismiss"))
			continue;
		const bool isGone = gamer.pressTwice("SellCatPopup/Panel/Sell");
		// True only if the hero was sold and the roster is in front again; anything else ends the
		// caller's loop.
		return gamer.returnTo("Roster") && isGone;
	}
	return false;
}
} // namespace

void raiseHeroes(Gamer& gamer) {
	if (ZevUtil::getUpgradeableCatList().empty() || !enterRoster(gamer)) return gamer.goHome();
	// Rounds up: 16 heroes take 2 pages and 17 take 3. An amount that can't be read gives 1.
	const int pages = (gamer.number("Capacity/Amount") - 1) / cardsOnAPage + 1;
	for (int page = 0; page < pages; ++page) {
		raiseWhoCan(gamer);
		gamer.press(Key::Right);
	}
	gamer.goHome();
}

void useBoosters(Gamer& gamer) {
	// Asked again before each card, because boosting may have used up the last one.
	const auto hasOne = [] { return Player::instance().garrison.LevelBooster() > 0; };
	if (!hasOne() || !enterRoster(gamer)) return gamer.goHome();
	for (int card = 1; hasOne() && gamer.sees(joined("RosterCard", card)); ++card) {
		if (!gamer.press(joined("RosterCard", card)) || !gamer.press("Buttons/Boost")) continue;
		gamer.pressTwice("BoostExpPopup/Panel/Offer/Boost");
		gamer.watch(6);
		if (!gamer.returnTo("Roster")) return;
	}
	gamer.goHome();
}

void dismissSpareHeroes(Gamer& gamer) {
	if (!enterRoster(gamer)) return gamer.goHome();
	if (gamer.number("Capacity/Amount") > heroesToKeep) {
		// hit() does without the thinking time: thirty of them wait 3 seconds, where thirty
		// presses would take 45.
		for (int pages = 0; pages < 30; ++pages) gamer.hit(Key::Right); // the last page has the newcomers
		// The condition does the work: up to eight heroes go, until one try fails.
		for (int heroes = 0; heroes < 8 && dismissOne(gamer); ++heroes) {
		}
	}
	gamer.goHome();
}

// But for those whom the game doesn't let go.
void dismissEverybody(Gamer& gamer) {
	if (!enterRoster(gamer)) return gamer.goHome();
	for (int card = 1; gamer.sees(joined("RosterCard", card)); ++card) {
		const std::string hero = joined("RosterCard", card);
		if (!gamer.press(hero)) continue;
		if (gamer.sees(hero + "/Front/Marks/Favorite")) gamer.press("Details/Stage/Front/Favorite");
		if (!gamer.press("Buttons/Dismiss")) continue;
		// A popup that still stands after both taps means that the hero wasn't let go.
		const bool isGone = gamer.pressTwice("SellCatPopup/Panel/Sell") && !gamer.sees("SellCatPopup");
		if (!gamer.returnTo("Roster")) return;
		// The next hero moves up into the gap, so the same number is looked at again: once card 3
		// is gone, the former card 4 is card 3. For a hero who stays the number goes on, which
		// lets the loop end.
		if (isGone) --card;
	}
	gamer.goHome();
}
