/*
 * Plays with the life of the hall: heroes who wander and speak, the loot shaken out of them, their
 * falls and throws, the player's avatar and the fisher's pet. Many plays first put Bram alone in a
 * known place, since a hero who stood in front of him would catch the taps. They then act by
 * pointer or by keys, and read the outcome from the animators, the state machine, the bags in the
 * world and the player's data.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/interface/Focus.h"
#include "engine/scene/World.h"
#include "hall/MainHall.h"
#include "heroes/life/CatClickLoot.h"
#include "heroes/life/CatGrip.h"
#include "heroes/life/StateMachine.h"
#include "heroes/life/WorldPlayerCat.h"
#include "heroes/view/CatDialogNotif.h"
#include "tests/play/EnterHall.h"
#include "tests/play/Play.h"
#include "tests/play/daily/DailyGoal.h"

#include <gtest/gtest.h>

namespace {
constexpr const char* bramsFur = "Cat Bram/Body/Touch";

Vec2 placeInHall(Ref<Cat> cat) { return cat->object()->localPosition().xy(); }

// Whoever could stand before the hero goes to the hall's far end.
void standAt(Ref<Cat> cat, Vec2 place) {
	constexpr Vec2 aside{-12, 0};
	for (const Ref<Cat>& other : World::findAll<Cat>()) other->object()->setLocalPosition(aside);
	for (const Ref<WorldPlayerCat>& avatar : World::findAll<WorldPlayerCat>())
		avatar->object()->setLocalPosition(aside);
	// The loop above moves this hero aside too, so his own place comes after it.
	cat->object()->setLocalPosition(place);
	cat->stateMachine->setState(cat->stateMachine->m_standState);
}

// On a day without a season, Bram stands in the middle of the hall and has it to himself.
Ref<Cat> meetBram(Play& play) {
	play.setDate(DateTime(2027, 1, 20, 12, 0, 0));
	play.open("Game");
	for (const int other : {1, 2}) Player::instance().cats.setToUnavilable(other);
	const Ref<Cat> bram = MainHall::instance->getCat(0);
	standAt(bram, {0, -3});
	play.wait(0.1);
	return bram;
}

// The ways add up to zero, 150 - 300 + 150, so the held hero ends where he began and can be shaken
// round after round without drifting off.
void shakeHeldHero(Play& play) {
	for (const float way : {150.0f, -300.0f, 150.0f}) play.moveBy({way, 0});
}

void liftShakeAndDrop(Play& play, std::string_view hero) {
	play.hold(hero);
	play.moveBy({0, 250});
	shakeHeldHero(play);
	play.wait(0.3);
	play.letGo();
	play.wait(1.5);
}

std::ptrdiff_t bagsOut() {
	return std::ranges::count_if(World::findAll<CatClickLoot>(), [](Ref<CatClickLoot> bag) { return bag->isLive(); });
}
} // namespace

PLAY(WatchesTheHeroesGoAboutTheirDay) {
	play.open("Game");
	for (const char* hero : {"poppy_rare", "maren_common", "quinn_epic", "nyx_epic", "barley_rare", "bunbun_rare"})
		Player::instance().cats.GenerateNewCat(hero);
	const MainHall& hall = *MainHall::instance;
	const auto cats = hall.object()->findAllBelow<Cat>();
	const auto trees = play.find("Grounds/Woods")->findAllBelow<Animator>();
	// The first five are states of the heroes' animators. The last two are this play's own words,
	// for a speech bubble in sight and for a tree that isn't resting.
	const std::set<std::string> doings{"Walking", "Run", "Tramp", "Dig", "Stretch", "Speaking", "Rustling"};
	std::set<std::string> seen;
	// std::ranges::includes needs both sides sorted, which std::set ensures.
	const auto hasSeenAll = [&] { return std::ranges::includes(seen, doings); };
	// At most 600 glances of half a second, five minutes of play, and fewer once everything has
	// been seen.
	for (int glance = 0; glance < 600 && !hasSeenAll(); ++glance) {
		play.wait(0.5);
		if (glance % 45 == 10) play.picture(joined("day-", glance));
		if (play.sees("Speech")) seen.insert("Speaking");
		for (const Ref<Animator>& tree : trees) {
			if (tree->state() != "Resting") seen.insert("Rustling");
		}
		for (const Ref<Cat>& cat : cats) {
			seen.insert(cat->currentState->animator->state());
			const Vec2 place = placeInHall(cat);
			ASSERT_TRUE(place.x >= hall.lowerMinX && place.x <= hall.lowerMaxX && place.y >= hall.minY &&
			            place.y <= hall.maxY);
		}
	}
	for (const std::string& doing : doings) EXPECT_TRUE(seen.contains(doing)) << doing;
}

PLAY(WhoeverIsPokedTakesTheWord) {
	play.open("Game");
	for (const int hero : {0, 1}) {
		MainHall::instance->getCat(hero)->sayAnything();
		play.wait(0.4);
	}
	const std::vector<Ref<CatDialogNotif>> bubbles = World::findAll<CatDialogNotif>();
	EXPECT_EQ(std::ranges::count_if(bubbles, [](const auto& bubble) { return bubble->isSpeaking(); }), 1);
}

PLAY(ShakesLootOutOfAHero) {
	const Ref<Cat> bram = meetBram(play);
	const GarrsionData& garrison = Player::instance().garrison;
	const Vec3 hallPlace = MainHall::instance->object()->position();
	play.wait(1);
	play.picture("worth-a-shake");
	play.tap(bramsFur);
	play.wait(0.4);
	play.picture("poked");
	EXPECT_EQ(bram->currentState->animator->state(), "Jump");
	EXPECT_NE(play.label("Cat Bram/Letters/Bubble/Speech/Text"), "");

	play.hold(bramsFur);
	play.moveBy({0, 250});
	// However long he is shaken, the bags stop at the maximum, and all twelve rounds count as one
	// theft in the statistics.
	for (int round = 0; round < 12; ++round) {
		shakeHeldHero(play);
		if (round == 2) play.picture("shaken");
	}
	play.wait(0.3);
	play.letGo();
	play.wait(1.5);
	play.picture("loot");
	EXPECT_EQ(bagsOut(), GarrisonSettings::instance().m_MaxLootBags);
	EXPECT_EQ(MainHall::instance->object()->position(), hallPlace) << "carrying a hero doesn't drag the hall";
	EXPECT_EQ(Player::instance().stats().mainhall.stolenFromCats, 1);

	const int gold = garrison.Gold();
	// O opens a window, and F gathers the loot only while the hall is in front.
	play.press(Key::O);
	play.press(Key::F);
	EXPECT_EQ(garrison.Gold(), gold) << "not from behind a window";
	play.press(Key::Escape);
	play.wait(0.5);
	play.press(Key::F);
	// The gold is credited at once, so it is read with no wait. The second F must add nothing.
	const int collected = garrison.Gold() - gold;
	EXPECT_GE(collected, 10 * GarrisonSettings::instance().m_SmallBag[0]);
	play.press(Key::F);
	play.wait(0.4);
	play.picture("collected");
	play.wait(2.5);
	EXPECT_EQ(garrison.Gold(), gold + collected);
	EXPECT_EQ(bagsOut(), 0);

	standAt(bram, {0, -3});
	liftShakeAndDrop(play, bramsFur);
	EXPECT_EQ(bagsOut(), 0) << "his pockets are empty for this visit";
	play.tap(bramsFur);
	play.wait(0.2);
	EXPECT_EQ(bram->currentState->animator->state(), "Scratch");
}

PLAY(FullPocketsAreMarkedOnceTheLessonsAreOver) {
	enterHallDuringLessons(play);
	const auto markerSize = [&] { return play.find("Marker/Bubble")->scale().x; };
	play.wait(2);
	EXPECT_EQ(markerSize(), 0);
	Player::instance().tutManager.m_isTutorial = false;
	play.wait(2);
	EXPECT_GT(markerSize(), 0);
}

PLAY(TapsABagAndMeetsTheDaysLimit) {
	meetBram(play);
	Player& player = Player::instance();
	// One gold short of the day's limit, so this shake still gives loot and a bag is enough to
	// reach the limit. It is noted before the goal is set, or the goal would count it along with
	// the bag.
	player.dailyqManager.RegisterDailyQuestChange(DailyQuestType::ShakeCatsForGold,
	                                              GarrisonSettings::instance().catShakeGoldMax - 1);
	const OngoingDailyQuest& goal = setDailyGoal(DailyQuestType::ShakeCatsForGold);
	liftShakeAndDrop(play, bramsFur);
	const auto bags = World::findAll<CatClickLoot>();
	for (std::size_t bag = 1; bag < bags.size(); ++bag) bags[bag]->removeLoot(); // one may lie on another
	const int gold = player.garrison.Gold();
	play.tap("LootBag/Bag");
	play.wait(0.3);
	EXPECT_EQ(play.label("LootBag/Gain/Amount"), joined("+", player.garrison.Gold() - gold));
	EXPECT_EQ(goal.amountCompleted, player.garrison.Gold() - gold);

	// Fenn takes Bram's place because his pockets are still full: if nothing falls, it is the
	// day's limit that holds it back.
	player.cats.setToUnavilable(0);
	player.cats.removeFromUnavailable(1);
	standAt(MainHall::instance->getCat(1), {0, -3});
	play.wait(1);
	liftShakeAndDrop(play, "Cat Fenn/Body/Touch");
	EXPECT_EQ(bagsOut(), 0);
}

PLAY_AFTER(TapsABagAndMeetsTheDaysLimit, PocketsAreFullAgainAfterMidnight) {
	play.open("Game");
	const DailyQuestManager& day = Player::instance().dailyqManager;
	// The play before set the clock to noon, so 11 hours lead to about 23:00 and one more to
	// midnight.
	play.skip(TimeSpan::fromHours(11));
	EXPECT_FALSE(day.CanShakeCatForGold()) << "neither a restart nor the evening brings a new day";
	play.skip(TimeSpan::fromHours(1));
	// Takes whoever is first in the hall, as Bram was left unavailable.
	const Ref<Cat> hero = MainHall::instance->cats.at(0);
	standAt(hero, {0, -3});
	liftShakeAndDrop(play, hero->object()->name() + "/Body/Touch");
	EXPECT_GT(bagsOut(), 0);
}

PLAY(DropsAndThrowsAHero) {
	const Ref<Cat> bram = meetBram(play);
	FSM::StateMachine& machine = *bram->stateMachine;
	struct Fall {
		Vec2 from, swipe;
		float landsAt;
		bool walksBack;
	};
	// He lands on one of three heights: 0, -1.7 or -3.4. In the middle of the hall it depends on
	// where he is let go: 3 leads to 0, -1 to -1.7 and -3 to -3.4. Far out at x = 15 even a start
	// at 3 ends at -3.4, and from x = 19 he also has to walk back.
	const Fall falls[] = {{{0, 3}, {}, 0, false},      {{0, -1}, {}, -1.7f, false}, {{0, -3}, {}, -3.4f, false},
	                      {{15, 3}, {}, -3.4f, false}, {{19, 1}, {}, -3.4f, true},  {{12, 4}, {10, 8}, -3.4f, false}};
	for (const Fall& fall : falls) {
		bram->object()->setLocalPosition(fall.from);
		machine.m_fallingState.SetValue(fall.swipe, true, true);
		machine.setState(machine.m_fallingState);
		play.waitUntil("he has landed", [&] { return !machine.isInTheAir(); });
		EXPECT_FLOAT_EQ(placeInHall(bram).y, fall.landsAt) << "from " << fall.from.x << ", " << fall.from.y;
		EXPECT_EQ(machine.isIn(machine.m_movetolayerState), fall.walksBack) << "at " << placeInHall(bram).x;
	}

	standAt(bram, {0, -3});
	play.wait(1);
	play.drag(bramsFur, {-160, 200});
	play.wait(0.15);
	play.picture("thrown");
	play.waitUntil("he has landed", [&] { return !machine.isInTheAir(); });
	play.wait(0.1);
	play.picture("landed");
	EXPECT_LT(placeInHall(bram).x, -2.5) << "he flies on after he is let go at -2.2";
}

PLAY(InterruptsWhatAHeroIsDoing) {
	const Ref<Cat> bram = meetBram(play);
	FSM::StateMachine& machine = *bram->stateMachine;
	for (FSM::CatStates* state :
	     std::initializer_list<FSM::CatStates*>{&machine.m_sitState, &machine.m_wanderState, &machine.m_trampState}) {
		standAt(bram, {0, -3});
		machine.setState(*state);
		play.wait(0.5);
		const std::string pose = bram->currentState->animator->state();
		play.hold(bramsFur);
		play.wait(0.6);
		EXPECT_EQ(bram->currentState->animator->state(), "Drag");
		play.letGo();
		play.wait(2);
		EXPECT_EQ(bram->currentState->animator->state(), "Idle");

		machine.setState(*state);
		play.wait(0.5);
		play.waitUntil("he is at it again", [&] { return bram->currentState->animator->state() == pose; });
		// Left alone, he has to end the state by himself before the limit of 40.
		play.waitUntil(
		    "he does something else", [&] { return !machine.isIn(*state); }, 40);
	}
}

PLAY(LosesTheHeroInTheHand) {
	const Ref<Cat> bram = meetBram(play);
	play.hold(bramsFur);
	play.moveBy({0, 200});
	play.press(Key::O);
	play.wait(2);
	EXPECT_FALSE(bram->stateMachine->isInTheAir()) << "a window makes the hand let go";
	// The pointer was held down until here, so it was the window alone that made him fall.
	play.letGo();
	play.press(Key::Escape);
	play.wait(0.5);

	play.hold(bramsFur);
	play.moveBy({0, 200});
	// The hero vanishes while he is held, so the shaking that follows moves an empty hand and must
	// drop nothing.
	Player::instance().cats.setToUnavilable(0);
	shakeHeldHero(play);
	play.letGo();
	EXPECT_EQ(bagsOut(), 0);

	Player::instance().cats.removeFromUnavailable(0);
	standAt(MainHall::instance->getCat(0), {0, -3});
	liftShakeAndDrop(play, bramsFur);
	EXPECT_GT(bagsOut(), 0) << "the hand is free again";
}

PLAY(ShakesAHeroByKeys) {
	const Ref<Cat> bram = meetBram(play);
	// Tab moves the focus on until it rests on a hero's grip, and with the others gone that is
	// Bram's. The bound of 40 keeps the loop finite.
	for (int presses = 0; presses < 40 && !Focus::control().as<CatGrip>(); ++presses) play.press(Key::Tab);
	play.picture("focused");
	play.press(Key::Enter);
	play.wait(0.2);
	EXPECT_EQ(bram->currentState->animator->state(), "Jump");

	// The shaking must also undo this: the flag is cleared and the statistics gain one.
	bram->OversizeCat();
	play.press(Key::Space);
	play.wait(0.5);
	for (const Key arrow : {Key::Right, Key::Left, Key::Right}) {
		play.press(arrow);
		play.wait(0.15);
	}
	play.wait(0.6);
	play.picture("carried-by-keys");
	EXPECT_GT(bagsOut(), 0);
	EXPECT_FALSE(bram->m_oversized);
	EXPECT_EQ(Player::instance().stats().events.cleanedUpTricks[4], 1);
	play.press(Key::Escape);
	play.wait(1.5);
	EXPECT_FALSE(bram->stateMachine->isInTheAir());
	// Escape puts the hero down and goes no further, or it would bring up this popup.
	EXPECT_FALSE(play.sees("ExitPopup"));
}

PLAY(PestersTheAvatar) {
	enterHallDuringLessons(play);
	EXPECT_FALSE(play.sees("Hall/Player")) << "not before the lessons are over";
	Player::instance().tutManager.m_isTutorial = false;
	Player::instance().m_shownStartPopups = true;
	ZevUtil::LoadScene("Game");
	play.waitFor("Hall/Player");
	play.wait(3);
	play.wait(0.5);
	play.picture("avatar");
	// With these heroes gone, a speech seen below is the avatar's.
	for (const int hero : {0, 1, 2}) Player::instance().cats.setToUnavilable(hero);
	const auto avatar = play.find("Hall/Player")->find<WorldPlayerCat>();
	const Vec3 firstPlace = avatar->object()->localPosition();
	play.waitUntil(
	    "it has gone somewhere", [&] { return (avatar->object()->localPosition() - firstPlace).length() > 1; }, 60);
	EXPECT_EQ(play.label("Hall/Player/Letters/Name"), Player::instance().m_playerCatManager.getCatName());

	avatar->stopTasks();
	avatar->object()->setLocalPosition({0, -3});
	play.wait(5);
	const auto tap = [&](int times) {
		while (times-- > 0) play.tap("Hall/Player/Body/Touch");
		play.wait(0.3);
	};
	// Five taps in a row make it speak. Four, a pause of two seconds and four more stay silent,
	// though they add up to 8; one more makes the second run 5.
	tap(4);
	play.wait(2);
	tap(4);
	EXPECT_FALSE(play.sees("Speech")) << "a pause begins the count anew";
	tap(1);
	play.picture("pestered");
	ASSERT_EQ(avatar->m_quotes.size(), 3u);
	for (const int line : {0, 1, 2, 0}) {
		EXPECT_EQ(play.label("Speech/Text"), avatar->m_quotes[line]);
		tap(5);
	}

	avatar->m_quotes.clear();
	play.wait(5);
	tap(5);
	EXPECT_FALSE(play.sees("Speech"));
}

PLAY(PokesTheFishersPet) {
	const Ref<Cat> bram = meetBram(play);
	CatCollection& roster = Player::instance().cats;
	float x = -8;
	for (const char* hero : {"poppy_common", "quinn_common", "maren_common"})
		standAt(MainHall::instance->getCatFromAll(roster.GenerateNewCat(hero)->id), {x += 4, -2});
	bram->object()->setActive(false);
	play.wait(1);
	const Ref<Animator> fish = play.find("Blowfish")->find<Animator>();
	// Neither quick taps nor one after a long pause blow the fish up; it takes the backflip below.
	for (const double pause : {0.1, 3.0, 0.1, 0.1}) {
		play.tap("Touch/Fish");
		play.wait(pause);
		EXPECT_NE(fish->state(), "BlowUp");
	}
	play.find("Cat Poppy/Body/Standing")->find<Animator>()->setTrigger("Backflip");
	play.tap("Touch/Fish");
	play.wait(0.45);
	play.picture("charms");
	EXPECT_EQ(fish->state(), "BlowUp");
}
