/*
 * Plays one sitting from opening the game to quitting it. The number of pages in the diary is the
 * number of the sitting, and the date, the random seed and the choice between a new game and an
 * old one follow from it. A Gamer then goes round after round through the same habits, with one
 * treat between rounds, until the time is up. The habits work on the same data folder, so the
 * diary is read anew at the end before this sitting's page goes into it.
 */
#include "tests/play/year/Sitting.h"

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "engine/scene/Scenes.h"
#include "heroes/IceboxLimit.h"
#include "tests/play/avatar/MakeAvatar.h"
#include "tests/play/tutorial/Pupil.h"
#include "tests/play/year/Bargains.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"
#include "tests/play/year/Wishes.h"

namespace {
// Has to stay a Monday, because the weekend temper counts five days on from it to reach a
// Saturday.
const DateTime newYear(2027, 3, 1);

// With two sittings a day the odd numbers are evenings; with one a day the remainder is 0 each
// time, so each sitting is one.
bool isInTheEvening(int sitting, const Temper& temper) {
	return sitting % temper.sittingsADay == temper.sittingsADay - 1;
}

DateTime timeOf(int sitting, const Temper& temper) {
	// Sitting 3 of two a day is on day 1 in the evening, so 24 + 20 = 44 hours after the start.
	return newYear.addHours(24 * temper.dayOf(sitting) + (isInTheEvening(sitting, temper) ? 20 : 12.5));
}

void beginNewGame(Play& play) {
	play.waitFor("Popup/Panel");
	play.drag("Years/Way/Travel/Knob", {200, 0});
	play.tap("Yes");
	play.waitFor("Play");
	play.tap("Play");
	makeAvatar(play);
	Pupil(play).finishTutorial();
}

void comeBack(Play& play) {
	play.waitFor("Play");
	play.tap("Play");
	play.waitUntil(
	    "the hall", [] { return Scenes::activeName() == "Game"; }, 20);
}

using Habits = std::vector<void (*)(Gamer&)>;

Habits habitsOf(const Temper& temper) {
	if (!temper.takesAdvice) return {collectAround, playBoard, buyAnything};
	if (!temper.spendsGold) return {collectAround, followMarks, playBoard};
	return {collectAround, followMarks, playBoard, buildUp, recruit};
}

bool isInAHurry(const Temper& temper) { return temper.minutes < 10; }

// What is inserted later stands further in front: bargains come before pocket money, and that
// before dismissing anybody. An order matters, as a short sitting may not reach the end of the
// list.
Habits treatsOf(const Temper& temper, int sitting) {
	if (!temper.takesAdvice) return {Wishes::storyWaitsForBoss() ? fight : playMemory, shakeHeroes};
	if (!temper.spendsGold) return {fight, shakeHeroes, visitGuilds, playMemory, askForHarderQuests};
	// There isn't time for all of them, so the next sitting begins with others.
	Habits treats{shakeHeroes, raiseHeroes, tradeUp, visitGuilds,        askForHarderQuests, playMemory,
	              visitFair,   bringHonor,  dressUp, dismissSpareHeroes, openOutfitBoxes};
	if (isInAHurry(temper)) treats = {raiseHeroes, playMemory, fight, brew, askForHarderQuests, dismissSpareHeroes};
	// The lists have 11 and 6 treats, and 5 shares no factor with either, so each treat gets to be
	// first in time. Of 11, sitting 1 begins with index 5, sitting 2 with 10 and sitting 3 with 15
	// % 11 = 4.
	std::ranges::rotate(treats, treats.begin() + 5 * sitting % treats.size());
	// Inserted after the turn, or these four would wander to the back with the others.
	if (!isInAHurry(temper)) treats.insert(treats.begin(), {welcomeVisitor, fight, brew, exchange});
	if (IceboxLimit().IsNextCatOverLimit(0)) treats.insert(treats.begin(), dismissSpareHeroes);
	if (!temper.keepsHeroes) treats.insert(treats.begin(), dismissEverybody);
	if (temper.spendsPocketMoney) treats.insert(treats.begin(), spendPocketMoney);
	if (temper.looksForBargains) treats.insert(treats.begin(), {buyBargains, useBoosters});
	return treats;
}

void doRounds(Gamer& gamer, int sitting) {
	Habits treats = treatsOf(gamer.temper(), sitting);
	// A treat leaves the list once it is enjoyed, whereas the habits come back in each round.
	const auto enjoyOne = [&] {
		if (treats.empty() || !gamer.hasTime()) return;
		treats.front()(gamer);
		treats.erase(treats.begin());
	};
	if (isInAHurry(gamer.temper())) enjoyOne(); // there is hardly ever time for it later
	while (gamer.hasTime()) {
		for (const auto habit : habitsOf(gamer.temper())) {
			// Time is checked before a habit begins; one that has begun isn't cut short here.
			if (gamer.hasTime()) habit(gamer);
		}
		enjoyOne();
		// Rests for a minute at most, and not at all in the last three: with 10 minutes left it is
		// 1 minute, with 3.5 it is 30 seconds, with 2 it is none.
		gamer.rest(std::clamp(gamer.timeLeft() - TimeSpan::fromMinutes(3), TimeSpan(), TimeSpan::fromMinutes(1)));
	}
}
} // namespace

void playSitting(Play& play, const Temper& temper) {
	const int number = static_cast<int>(Diary::read(Files::dataFolder()).pages().size());
	play.setDate(timeOf(number, temper));
	Random::shared() = Random(number + 1);

	Gamer gamer(play, temper);
	play.open("Start");
	number == 0 ? beginNewGame(play) : comeBack(play);
	// Counted from here, so that the tutorial of a first sitting doesn't eat up its minutes.
	const DateTime end = Clock::now().addMinutes(temper.minutes);
	gamer.sitDown(end - Clock::now(), timeOf(number + 1, temper) - end);
	gamer.watch(2);
	gamer.goHome();
	doRounds(gamer, number);
	// A copy read before the rounds would overwrite what buyBargains has written meanwhile.
	Diary diary = Diary::read(Files::dataFolder());
	diary.add(gamer.windowsSeen());
	play.quit();
	// Comes after add, so that the choice is made from a diary that has this sitting in it.
	if (temper.looksForBargains && isInTheEvening(number, temper)) diary.noteBargains(Bargains::best(diary));
	diary.write(Files::dataFolder());
}
