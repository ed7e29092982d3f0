#include "tests/play/year/Sitting.h"

#include "core/Player.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "engine/scene/Scenes.h"
#include "tests/play/avatar/MakeAvatar.h"
#include "tests/play/tutorial/Pupil.h"
#include "tests/play/year/Diary.h"
#include "tests/play/year/Gamer.h"
#include "tests/play/year/Habits.h"

namespace {
const DateTime firstDay(2027, 3, 1);
constexpr double hoursOfSittings[] = {12.5, 20};
const TimeSpan quarterOfAnHour = TimeSpan::fromMinutes(15);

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

void doRounds(Gamer& gamer) {
	std::vector<void (*)(Gamer&)> treats{brew, visitGuilds, visitFair, playMemory, fight, exchange, bringHonor};
	while (gamer.hasTime()) {
		for (const auto habit : {collectAround, followMarks, playBoard, buildUp, raiseHeroes, recruit}) {
			if (gamer.hasTime()) habit(gamer);
		}
		if (!treats.empty() && gamer.hasTime()) {
			treats.front()(gamer);
			treats.erase(treats.begin());
		} else {
			gamer.rest(std::clamp(gamer.timeLeft() - TimeSpan::fromMinutes(3), TimeSpan(), TimeSpan::fromMinutes(2)));
		}
	}
}
} // namespace

void playSitting(Play& play) {
	Diary diary = Diary::read(Files::dataFolder());
	const int number = static_cast<int>(diary.pages().size());
	play.setDate(firstDay.addHours(24 * (number / 2) + hoursOfSittings[number % 2]));
	Random::shared() = Random(number + 1);

	Gamer gamer(play);
	play.open("Start");
	number == 0 ? beginNewGame(play) : comeBack(play);
	gamer.sitDown(quarterOfAnHour);
	gamer.watch(2);
	gamer.goHome();
	doRounds(gamer);
	diary.add(gamer.windowsSeen());
	diary.write(Files::dataFolder());
	play.quit();
}
