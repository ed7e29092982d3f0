/*
 * Plays the tutorial from a newcomer's first screen, under a different strain in each test:
 * restarts, random presses, an empty purse, a jumping clock. A Pupil follows the arrow and calls
 * back after a press for as long as the tutorial runs, and the disturbances sit in that callback.
 * Runs that reach the end are all judged by expectAGraduate, which reads the shared Player and the
 * screen. The tests of dialogs and of the support code don't play through, but skip missions by
 * hand.
 */
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/interface/Button.h"
#include "frame/screens/ScreenStack.h"
#include "goals/missions/MissionManagerIngame.h"
#include "quests/QuestType.h"
#include "tests/play/tutorial/Pupil.h"

namespace {
void expectAGraduate(Play& play) {
	Player& player = Player::instance();
	// A multiset, as a hero handed out twice must fail the comparison, where a set would hide it.
	// An ID without an underscore counts whole, since find then gives npos.
	std::multiset<std::string> heroes;
	for (const Ref<CatData>& hero : player.cats.getAllCats())
		heroes.insert(hero->catTypeID.substr(0, hero->catTypeID.find('_')));
	EXPECT_EQ(heroes, (std::multiset<std::string>{"lyra", "poppy", "knight", "archer", "mage"}));
	EXPECT_EQ(player.missionManager.getCurrentMissions().size(), 3u);
	play.wait(1.2);
	EXPECT_TRUE(
	    player.QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(player.QuestM.getCurrentStoryQuest()->getID()));
	EXPECT_TRUE(play.sees("Goals/Missions") && play.sees("Hall/Player"));
	EXPECT_FALSE(play.sees("Left/Lesson") || play.sees("ObjectHolder/Pointer"));
}

// Nothing is left but what was saved.
void killAndReopen(Play& play) {
	World::clear();
	// The player isn't part of the world, so clearing the world doesn't make it load again.
	// Without this, progress that was never saved could live on in memory and hide the loss.
	Player::isLoaded = false;
	play.openAsNewcomer("Game");
}

void pressAnything(Play& play, Pupil& pupil, Random& whim) {
	// Escape stands here twice to be picked twice as often as any other key.
	const std::vector<Key> keys{Key::Escape, Key::Escape, Key::Q,    Key::S,    Key::C,
	                            Key::M,      Key::Space,  Key::Left, Key::Right};
	std::vector<Ref<Button>> buttons = World::findAll<Button>();
	// Buttons in a window that lies under another are left out, while those that belong to no
	// window stay in.
	std::erase_if(buttons, [](const Ref<Button>& button) {
		const Ref<Window> window = button->object()->findAbove<Window>();
		return !button->isLive() || (window && !window->isOnTop());
	});
	// The empty list has to be ruled out first, as there would be nothing to pick from below.
	if (buttons.empty() || whim.range(0, 4) == 0) {
		play.press(whim.pick(keys));
	} else {
		// Measured once, before the first tap: the next taps hit the same spot even if the button
		// has gone or a window has opened over it.
		const Vec2 point = Pupil::screenPointOf(*whim.pick(buttons)->object());
		for (int taps = whim.range(1, 3); taps > 0; --taps) pupil.tapAt(point);
	}
	// Leaving the game, or this game, is for other tests.
	for (const char* window : {"ExitPopup", "SystemMenu"}) {
		if (play.sees(window)) play.press(Key::Escape);
	}
}

void finishWithWhims(Play& play, int seed) {
	play.openAsNewcomer("Game");
	Pupil pupil(play);
	Random whim(seed);
	pupil.finishTutorial([&](const std::string&) {
		// A draw of zero or less adds no press, so -3 leaves the pupil alone and 2 disturbs it
		// twice. The tutorial is asked about before each press, because the one before may have
		// ended it.
		for (int presses = whim.range(-8, 4); presses > 0 && Player::instance().tutManager.m_isTutorial; --presses)
			pressAnything(play, pupil, whim);
	});
	expectAGraduate(play);
}
} // namespace

PLAY(TheArrowLeadsThroughTheTutorial) {
	play.openAsNewcomer("Game");
	Pupil pupil(play);
	pupil.takesPictures = true;
	bool hasUsedUltimate = false;
	pupil.finishTutorial([&](const std::string& step) {
		// A step is named after mission, window, parent and target. This looks for a press on a
		// hero in a battle of mission 4, and once true it stays true.
		hasUsedUltimate |= step.find("-Hero") != step.npos && step.starts_with("4-Battle");
	});
	EXPECT_TRUE(hasUsedUltimate);
	EXPECT_EQ(pupil.escapes, 0);
	expectAGraduate(play);
	EXPECT_GT(Player::instance().QuestM.getQuestBoardInfo()->timeTilNextQuestRefresh().totalMinutes(), 2.5)
	    << "time to choose a quest";
	play.picture("way-end");
}

PLAY(TheTutorialSurvivesARestartAfterEveryStep) {
	play.openAsNewcomer("Game");
	std::set<std::string> taken;
	Pupil(play).finishTutorial([&](const std::string& step) {
		// A restart can lead back to the same step. Were it to restart there each time, the pupil
		// would never get on and would give up after 3000 presses.
		if (!taken.insert(step).second) return;
		killAndReopen(play);
		// The party left before the restart, so the sign has to speak of waiting instead of
		// sending.
		if (step != "2-QuestBoardPopup-Send-Guide") return;
		play.waitFor("Pointer/Sign");
		EXPECT_EQ(play.label("Pointer/Sign"), "Your party is nearly home.") << "nobody is left to send";
	});
	expectAGraduate(play);
}

PLAY(ADialogThatWasCutShortIsToldAgain) {
	const auto isTold = [] { return DialogControl::isRunning(); };
	play.openAsNewcomer("Game");
	play.waitUntil("the welcome", isTold);
	// Killed in the middle of the welcome, which must not count as told yet. After the next one is
	// read to its end, a restart must stay silent.
	killAndReopen(play);
	play.waitUntil("the welcome, which was cut short", isTold);
	while (DialogControl::isRunning()) play.press(Key::Space);
	killAndReopen(play);
	// Silence can't be waited for, so a fixed time has to pass before the check.
	play.wait(2);
	EXPECT_FALSE(DialogControl::isRunning()) << "one welcome is enough";
	MissionManagerIngame::instance().destroyMission(0, false);
	MissionManagerIngame::instance().addMissions();
	killAndReopen(play);
	play.waitUntil("what the claim tells", isTold);
	while (DialogControl::isRunning()) play.press(Key::Space);
	killAndReopen(play);
	play.wait(2);
	EXPECT_FALSE(DialogControl::isRunning());
}

// It can't be bought twice.
PLAY(ALessonEndsWhenASupportCodeHasBroughtWhatItAsksFor) {
	play.openAsNewcomer("Game");
	MissionManagerIngame& lessons = MissionManagerIngame::instance();
	for (const int lesson : {0, 1, 2}) {
		lessons.destroyMission(lesson, false);
		lessons.addMissions();
	}
	// Shows that the lesson was still open, so that its end below can only come from the purchase.
	EXPECT_FALSE(lessons.manager->isMissionComplete(3));
	Player::instance().garrison.addBoughtItem("upgrade.sleephall.level1");
	play.wait(1.2);
	EXPECT_TRUE(lessons.manager->isMissionComplete(3));
	EXPECT_EQ(Player::instance().garrison.SleepHallLevel(), 1) << "the lesson's end is an upgraded fortress";
}

PLAY(TheTutorialSurvivesRandomPresses) { finishWithWhims(play, 1); }
PLAY(TheTutorialSurvivesOtherRandomPresses) { finishWithWhims(play, 7); }

PLAY(TheTutorialSurvivesAnEmptyPurse) {
	play.openAsNewcomer("Game");
	std::set<std::string> taken;
	Pupil(play).finishTutorial([&](const std::string& step) {
		// The purse is emptied once for each step, so a step that comes round again keeps what was
		// earned meanwhile.
		if (!taken.insert(step).second) return;
		for (const RewardEnum kind : {RewardEnum::Gold, RewardEnum::Gem, RewardEnum::Wood, RewardEnum::SoulGreen})
			Player::instance().garrison.setAmount(kind, 0);
		play.wait(1);
	});
	expectAGraduate(play);
}

// A festival is on, and the clock is never where it was.
PLAY(TheTutorialSurvivesTheClock) {
	play.setDate(DateTime(2027, 10, 25, 23, 59));
	play.openAsNewcomer("Game");
	std::set<std::string> taken;
	Pupil(play).finishTutorial([&](const std::string& step) {
		// The step is inserted before the size is read: the first jumps 27 hours ahead, the second
		// 26 back. From 23:59 on the 25th that gives 02:59 on the 27th, then 00:59 on the 26th,
		// leaving aside the time played.
		if (taken.insert(step).second) play.setDate(Clock::now().addHours(taken.size() % 2 == 0 ? -26 : 27));
	});
	expectAGraduate(play);
}
