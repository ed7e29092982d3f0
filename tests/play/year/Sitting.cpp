#include "tests/play/year/Sitting.h"

#include "core/Player.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "engine/scene/Scenes.h"
#include "tests/play/avatar/MakeAvatar.h"
#include "tests/play/tutorial/Pupil.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
const DateTime newYear(2027, 3, 1);

DateTime timeOf(int sitting, int sittingsADay) {
	const bool isLast = sitting % sittingsADay == sittingsADay - 1;
	return newYear.addHours(24 * (sitting / sittingsADay) + (isLast ? 20 : 12.5));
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

void doRounds(Gamer& gamer, int sitting) {
	// There isn't time for all of them, so the next sitting begins with others.
	std::vector<void (*)(Gamer&)> treats{shakeHeroes, raiseHeroes, tradeUp,    visitGuilds, askForHarderQuests,
	                                     playMemory,  visitFair,   bringHonor, dressUp,     dismissSpareHeroes};
	std::ranges::rotate(treats, treats.begin() + 5 * sitting % treats.size());
	treats.insert(treats.begin(), {welcomeVisitor, fight, brew, exchange});
	while (gamer.hasTime()) {
		for (const auto habit : {collectAround, followMarks, playBoard, buildUp, recruit}) {
			if (gamer.hasTime()) habit(gamer);
		}
		if (!treats.empty() && gamer.hasTime()) {
			treats.front()(gamer);
			treats.erase(treats.begin());
		}
		gamer.rest(std::clamp(gamer.timeLeft() - TimeSpan::fromMinutes(3), TimeSpan(), TimeSpan::fromMinutes(1)));
	}
}
} // namespace

void playSitting(Play& play, Pace pace) {
	Diary diary = Diary::read(Files::dataFolder());
	const int number = static_cast<int>(diary.pages().size());
	play.setDate(timeOf(number, pace.sittingsADay));
	Random::shared() = Random(number + 1);

	Gamer gamer(play);
	play.open("Start");
	number == 0 ? beginNewGame(play) : comeBack(play);
	const DateTime end = Clock::now().addMinutes(pace.minutes);
	gamer.sitDown(end - Clock::now(), timeOf(number + 1, pace.sittingsADay) - end);
	gamer.watch(2);
	gamer.goHome();
	doRounds(gamer, number);
	diary.add(gamer.windowsSeen());
	diary.write(Files::dataFolder());
	play.quit();
}
