/*
 * Checks what the seasons change in the yard and in the cat editor, mostly by moving the clock to
 * just before and just after a boundary. The small games among them, such as the snowman, the
 * flower and the tricks, are played by tapping things in the yard, and their progress is read from
 * the event statistics. Tests also write to those statistics to start close to a turning point.
 * Two plays go on from another one's save, to see what lasts after a restart.
 */
#include "engine/interface/Button.h"
#include "engine/scene/World.h"
#include "events/ZevrinEventManager.h"
#include "events/hall/InstantiatorTrickOrTreatPopup.h"
#include "frame/screens/ScreenStack.h"
#include "hall/MainHall.h"
#include "heroes/life/CheckTouch.h"
#include "tests/play/EnterHall.h"
#include "tests/play/PressOn.h"

#include <gtest/gtest.h>

namespace {
PlayerStats::EventStats& feats() { return Player::instance().checkStats().events; }

void goTo(Play& play, DateTime moment) { play.skip(moment - ZevrinTimeWrapper::Now()); }

// Brings that part of the yard into the window.
void lookAt(Play& play, std::string_view thing) {
	const Ref<Object> hall = MainHall::instance->object();
	// Moves the whole hall by its distance to the thing, but at most 8 either way. With the hall
	// at 0 and the thing at 12 the shift would be -12 and is cut to -8.
	const float shift = std::clamp(hall->position().x - play.find(thing)->position().x, -8.0f, 8.0f);
	hall->setPosition({shift, hall->position().y});
	play.wait(0.05);
}

void tapOften(Play& play, std::string_view thing, int taps) {
	for (; taps > 0; --taps) {
		// Cats and visitors may walk in front, and a tap would then go to them.
		play.waitUntil(
		    "whoever stands before it", [&] { return !play.coverOf(thing); }, 60);
		play.tap(thing);
	}
}

void meetTrickOrTreater(Play& play) {
	// The flag is set before the popup is shown, so a visitor is there whatever the waiting time
	// says.
	InstantiatorTrickOrTreatPopup::instance->trickOrTreat = true;
	InstantiatorTrickOrTreatPopup::instance->Show();
	play.wait(0.4);
}

double hoursToNextVisitor() {
	return (Player::instance().m_trickOrTreatCooldDown - ZevrinTimeWrapper::Now()).totalHours();
}
} // namespace

PLAY(TheYardIsDressedAndUndressedAtMidnight) {
	play.setDate(DateTime(2027, 1, 20, 12));
	enterHallAfterLessons(play);
	Player::instance().m_showBackgroundVFX = true;
	for (const auto& event : ZevrinEventManager::getSettings().m_events) {
		SCOPED_TRACE(event.kind());
		const std::string toy = "Seasons/" + event.kind() + "/Things/Toy";
		// The first sub-event's things come later than the event itself: they must be missing at
		// its start and present just before its end.
		const std::string laterToy = "Seasons/" + event.m_subEvents.at(0).m_name + "/Things";
		goTo(play, DateTime(2027, event.m_startMonth, event.m_startDay));
		EXPECT_TRUE(play.sees("Weather/" + event.kind()));
		EXPECT_TRUE(play.sees("Seasons/Sign"));
		EXPECT_FALSE(play.sees(laterToy));
		EXPECT_TRUE(play.sees(toy));

		// One minute before the end everything is still up, and the minute skipped below lands
		// exactly on the end.
		goTo(play, event.m_endTime().addMinutes(-1));
		EXPECT_TRUE(play.sees(laterToy));
		play.picture("season-" + event.kind());
		play.skip(TimeSpan::fromMinutes(1));
		for (const std::string& thing : {toy, laterToy, "Weather/" + event.kind(), std::string("Seasons/Sign")})
			EXPECT_FALSE(play.sees(thing)) << thing;
	}
}

PLAY(BuildsASnowmanAndSeesTheYearOut) {
	play.setDate(DateTime(2026, 12, 31, 22, 58));
	enterHallAfterLessons(play);
	EXPECT_FALSE(feats().playedOnNewYears);
	play.skip(TimeSpan::fromMinutes(2));
	play.wait(0.8);
	play.picture("fireworks");
	EXPECT_TRUE(play.sees("NewYear/Fireworks"));
	// The fireworks stay in the scene when flashes are unwanted and only their drawing is switched
	// off, so seeing the object isn't enough.
	const auto isDrawn = [&play] { return play.find("Fireworks/Rockets")->findBelow<Graphic>()->isEnabled(); };
	EXPECT_TRUE(isDrawn());
	Player::instance().m_hideFlashingImages = true;
	play.wait(0.1);
	EXPECT_FALSE(isDrawn()) << "for whoever has just asked for fewer flashes";
	play.skip(TimeSpan::fromHours(2));
	EXPECT_FALSE(play.sees("NewYear/Fireworks"));

	lookAt(play, "RightLawn/Snowman");
	// Each start is one step short of a new part, which appears at 20, 65 and 100. There are two
	// taps but only one snowball, so the second tap must not count.
	for (const auto& [before, part] : {std::pair(19, "Snowman/Base"), {64, "Snowman/Body"}, {99, "Snowman/Head"}}) {
		feats().snowmanProgress = before;
		feats().snowballs = 1;
		play.wait(1);
		EXPECT_FALSE(play.sees(part));
		tapOften(play, "RightLawn/Snowman", 2);
		EXPECT_TRUE(play.sees(part));
		EXPECT_EQ(feats().snowmanProgress, before + 1) << "one snowball, one step";
	}
	play.wait(0.3);
	play.picture("snowman");
}

// The finished snowman still stands at 100 in February. The next winter's is left at 99 and is
// back to 0 by the following February.
PLAY_AFTER(BuildsASnowmanAndSeesTheYearOut, OnlyAFinishedSnowmanOutlastsTheWinter) {
	enterHallAfterLessons(play);
	EXPECT_TRUE(feats().playedOnNewYears);
	goTo(play, DateTime(2027, 2, 1));
	EXPECT_EQ(feats().snowmanProgress, 100);
	goTo(play, DateTime(2027, 12, 1));
	feats().snowmanProgress = 99;
	goTo(play, DateTime(2028, 2, 1));
	play.wait(1);
	EXPECT_EQ(feats().snowmanProgress, 0);
}

PLAY(FeedsAnEasterFlowerUntilItBlooms) {
	play.setDate(DateTime(2026, 4, 1, 12));
	play.open("Game");
	feats().easterEggs = 12;
	std::string flower;
	// The flower isn't in the same place on every visit, and may not be there at all, so the game
	// is opened up to 30 times until one of the three places shows it.
	for (int visits = 0; visits < 30 && flower.empty(); ++visits) {
		play.open("Game");
		play.wait(0.1);
		for (const char* place : {"Things/Far", "Things/Near", "Things/Across"}) {
			if (play.sees(place)) flower = place;
		}
	}
	ASSERT_NE(flower, "");
	lookAt(play, flower);
	// Nine eggs leave a bud and the tenth makes it bloom, which leaves 2 of the 12.
	tapOften(play, flower, 9);
	play.picture("flower-bud");
	EXPECT_EQ(feats().pollinated, 0);
	tapOften(play, flower, 1);
	play.wait(0.3);
	play.picture("flower");
	EXPECT_EQ(feats().pollinated, 1);
	EXPECT_EQ(feats().easterEggs, 2);
}

PLAY(GivesATreatOrClearsUpEveryTrick) {
	play.setDate(DateTime(2026, 10, 20, 12));
	enterHallAfterLessons(play);
	GarrsionData& garrison = Player::instance().garrison;
	// One pumpkin short of 26, to show that the treat can't be given until there are 26 of each
	// kind.
	garrison.add(RewardEnum::Halloween_Bat, 26);
	garrison.add(RewardEnum::Halloween_Bones, 26);
	garrison.add(RewardEnum::Halloween_Pumpkin, 25);
	meetTrickOrTreater(play);
	EXPECT_FALSE(play.find("Panel/Treat")->find<Button>()->isInteractable());
	play.press(Key::Escape);
	garrison.add(RewardEnum::Halloween_Pumpkin, 1);
	meetTrickOrTreater(play);
	play.picture("trick-or-treat");
	play.tap("Panel/Treat");
	// How many bones go into a treat isn't fixed here, so what is left and what was given must add
	// up to the 26.
	EXPECT_EQ(garrison.amount(RewardEnum::Halloween_Bones) + feats().givenTreats[1], 26);
	EXPECT_NEAR(hoursToNextVisitor(), 8, 0.01);

	using enum InstantiatorTrickOrTreatPopup::Trick;
	// Vines are played twice but must leave only one mess, as the count of cleared tricks shows at
	// the end. Giants leave nothing to clear and make the cats oversized instead.
	for (const auto trick : {Fire, Fog, Vines, Vines, Smoke, Giants})
		InstantiatorTrickOrTreatPopup::instance->play(trick);
	play.wait(0.2);
	play.picture("tricks");
	EXPECT_TRUE(MainHall::instance->cats.at(0)->m_oversized);
	// Touching the cats is off while tricks lie about and comes back after the last of the four is
	// cleared.
	EXPECT_FALSE(World::findAll<CheckTouch>().at(0)->isEnabled());
	for (const char* mess : {"Tricks/Fog", "Tricks/Fire", "Tricks/Smoke", "Tricks/WoodVines"}) {
		lookAt(play, mess);
		// Skips the seven characters of "Tricks/", so the picture is named after the mess alone.
		play.picture(joined("trick-", mess + 7));
		tapOften(play, mess, 10);
		// Goes on pressing after the mess has had its ten taps, since a hasty player would, and
		// nothing behind it may open.
		pressOn(play, 0.2, 1);
		EXPECT_TRUE(ScreenStack::instance().isBaseOnTop()) << "nobody means what stands behind " << mess;
		play.waitUntil(joined(mess, " to be cleared"), [&] { return !play.sees(mess); });
	}
	EXPECT_TRUE(World::findAll<CheckTouch>().at(0)->isEnabled());
	EXPECT_EQ(feats().cleanedUpTricks, (std::array{1, 1, 1, 1, 0}));

	// Refusing this visitor sets the shorter wait of 4 hours, instead of 8 after a treat, that the
	// next play finds in the save.
	meetTrickOrTreater(play);
	play.tap("Panel/Trick");
	play.wait(0.2);
}

PLAY_AFTER(GivesATreatOrClearsUpEveryTrick, ATricksterStaysAwayAfterARestart) {
	play.open("Game");
	EXPECT_NEAR(hoursToNextVisitor(), 4, 0.01);
}

PLAY(TheEditorShowsOffTheEventsParts) {
	play.setDate(DateTime(2027, 2, 4, 23, 59));
	play.open("CreateCatScene");
	play.wait(0.3);
	EXPECT_FALSE(play.sees("FeaturedPart3")) << "its phase begins at midnight";
	// Midnight passes with the editor open, and the scene is then opened again to show the new
	// part.
	play.skip(TimeSpan::fromMinutes(1));
	play.open("CreateCatScene");
	play.wait(0.3);
	const std::string outfit = play.label("Rows/Outfit");
	play.tap("FeaturedPart3");
	play.wait(0.3);
	play.picture("featured");
	EXPECT_NE(play.label("Rows/Outfit"), outfit);
}
