/*
 * Looks after the hall: gathers from the stations, shakes the heroes and follows the marks on the
 * buttons. followMarks presses a marked button and leaves the window that opens to browse, which
 * takes the gifts on its pages and tabs. Limits on gifts, heroes and presses keep one habit from
 * using up the sitting.
 */
#include "frame/menus/MenuTab.h"
#include "frame/screens/ScreenStack.h"
#include "hall/MainHall.h"
#include "heroes/view/Cat.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
constexpr int patience = 3; // with a mark that doesn't go out

bool isMarked(const Ref<Object>& thing) {
	const Ref<Object> mark = thing->find("New");
	return mark && mark->shown();
}

// Takes what the window in front offers for nothing, or for an ad, and then what lies on its other page or behind its
// marked tabs.
void browse(Gamer& gamer) {
	const std::string window = Gamer::windowInFront();
	// False means that the window couldn't be reached again, so browse has to stop; true means
	// that it is in front, whether or not there was a gift.
	const auto takeAll = [&] {
		for (int gifts = 0; gifts < 20 && gamer.takeGift(); ++gifts) {
			const bool lacksBed = Gamer::windowInFront() == "BuyIceboxLimitPopup";
			if (!gamer.returnTo(window)) return false;
			if (lacksBed) break; // until somebody has left
		}
		return true;
	};
	if (!takeAll()) return;
	// Without a marked switch or a press that works, takeAll isn't called and browse goes on to
	// the tabs.
	if (gamer.sees("Panel/Switch/New") && gamer.press("Panel/Switch") && !takeAll()) return;
	for (const Ref<MenuTab>& tab : ScreenStack::instance().top()->object()->findAllBelow<MenuTab>()) {
		// The mark is looked at when its tab's turn comes, so a tab whose mark has gone out
		// meanwhile is passed over.
		if (tab && tab->isLive() && isMarked(tab->object()) && gamer.press(tab->object()) && !takeAll()) return;
	}
}
} // namespace

void collectAround(Gamer& gamer) {
	gamer.press(Key::F);
	for (const char* station : {"Wood", "Metal", "Cloth"}) {
		if (gamer.walkTo(joined("Grounds/", station))) gamer.pressTwice(joined(station, "/Picture/Bubble/Body"));
	}
}

void shakeHeroes(Gamer& gamer) {
	constexpr int heroes = 8;
	int shaken = 0;
	for (const Ref<Cat>& hero : MainHall::instance->object()->findAllBelow<Cat>()) {
		const Ref<Object> fur = hero ? hero->object()->find("Body/Touch") : Ref<Object>();
		// Counts the heroes met, not those shaken, so a hero without shown fur uses up one of the
		// eight. A shake that opens a window ends the round too.
		if (!Gamer::isHome() || shaken++ == heroes) break;
		if (fur && fur->shown()) gamer.shake(*fur);
	}
	gamer.press(Key::F);
}

void followMarks(Gamer& gamer) {
	while (gamer.press("Player/LevelUp")) gamer.goHome();
	for (const char* place : {"Left/Goals", "Left/Season", "Right/Offers"}) {
		const Ref<Object> row = gamer.find(place);
		if (!row) continue;
		for (const Ref<Object>& button : row->children()) {
			const bool calls =
			    button && button->shown() && isMarked(button) && gamer.pressesOf(button->described()) < patience;
			if (!calls || !gamer.press(button)) continue;
			if (!Gamer::isHome()) browse(gamer);
			gamer.goHome();
		}
	}
}
