/*
 * Plays the login calendar in a running hall: the tab in the daily menu, the popup at the start of
 * play, the guest who stands there ahead of a hero's day, and the stored reminder. A test sets the
 * clock and Player to a known day, drives the screen by widget names and reads the outcome back
 * from Player or from the screen. Player::instance() is shared by the game and the helpers, so
 * m_currCalDay, the number of the last collected day, is what ties the steps together.
 * AHeroOfTheCalendarIsSeenAtOnce goes on from the state in which TheCalendarGreetsThePlayer quits.
 */
#include "engine/application/Input.h"
#include "engine/base/Clock.h"
#include "events/hall/InstantiatorTrickOrTreatPopup.h"
#include "frame/screens/ScreenStack.h"
#include "goals/calendar/Calendarte.h"
#include "goals/calendar/LoginCalendar.h"
#include "goals/daily/DailyEventsMenu.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/Cat.h"
#include "tests/InTimeZone.h"
#include "tests/play/EnterHall.h"
#include "tests/play/missions/BeginMission.h"
#include "tests/play/offers/StartOfPlay.h"

#include <gtest/gtest.h>

namespace {
// The first tap opens the box and the second puts it away. The waits come before the taps because
// the box needs its time in between, and the last one lets a caller's next step find the tab free
// again.
void openAndPutAwayTheBox(Play& play) {
	for (int tap = 0; tap < 2; ++tap) {
		play.wait(1.2);
		play.tap("Around");
	}
	play.wait(0.8);
}

DateTime reminder() {
	// Without a calendar notice the result is a default DateTime and not a dereferenced end
	// iterator, so a missing reminder is left to the caller's comparison.
	const auto& notices = Player::instance().notifManager.localNotifications;
	const auto notice = std::ranges::find(notices, PushNotifEnum::Calendar, &NotificationWrapper::Id);
	return notice == notices.end() ? DateTime() : notice->dateTime;
}

std::string visitor(Play& play) {
	// The guest is looked for with sees first, because the results of find and findBelow are
	// dereferenced. An empty string therefore means that nobody is there.
	return play.sees("CalendarVisitor/Guest") ? play.find("CalendarVisitor/Guest")->findBelow<Cat>()->catType->typeId
	                                          : "";
}

void collectOnTheTab(Play& play) {
	Player& player = Player::instance();
	// The day has to be read before the tap, since collecting moves nextDay on. The calendar tab
	// must be open already.
	const Ref<CalendarDayResource> day = LoginCalendar::dayOf(LoginCalendar::nextDay());
	const bool isCounted = day->box == CatBox::None || day->box == CatBox::MysteryGift;
	// Emptying the store first makes the later amount equal the reward exactly. It also leaves
	// room for the gift, as a full store would make the first tap ask instead of collect.
	if (isCounted) player.garrison.setAmount(day->reward.Type, 0);
	play.tap("Calendar/Collect");
	if (day->box == CatBox::OutfitBox) {
		EXPECT_TRUE(play.sees("PopupPurchaseCompleteGuildLeaderOutfitBox"));
		// This day's box comes as a popup of its own, which is closed directly; it has to be the
		// top screen at this moment.
		ScreenStack::instance().top()->Hide();
	} else if (day->box != CatBox::None) {
		openAndPutAwayTheBox(play);
	}
	if (isCounted) {
		EXPECT_EQ(player.garrison.amount(day->reward.Type), day->reward.amount);
	} else if (day->bringsHero()) {
		EXPECT_TRUE(player.cats.isCatCollected(day->reward.extra));
	}
}
} // namespace

PLAY(TheCalendarIsKeptForFortyFiveDaysWithSomeMissed) {
	enterHallAfterLessons(play);
	lazy<DailyEventsMenu>()->Show(DailyTab::Calendar);
	play.wait(0.3);
	const Mission& mission = beginMission("calendar");
	for (int day = 1; day <= 45; ++day) {
		SCOPED_TRACE(day);
		const Ref<CalendarDayResource> today = LoginCalendar::dayOf(day);
		EXPECT_EQ(visitor(play), today->bringsHero() ? today->shownHero() : "");
		if (day == 10) play.picture("calendar-tab");
		collectOnTheTab(play);
		// A second collection on the same day must change nothing: the day and the mission's
		// amount checked below would otherwise be one too high.
		LoginCalendar::collect("twice");
		ASSERT_EQ(Player::instance().m_currCalDay, day);
		EXPECT_EQ(mission.m_currentAmount, day);
		// Counted from today's midnight, 24 + 14 hours give 14:00 tomorrow, whatever the hour of
		// the collection. Less than a second of difference is let through.
		EXPECT_LT(std::abs((reminder() - Clock::now().date().addHours(24 + 14)).totalSeconds()), 1);
		EXPECT_FALSE(play.sees("Tabs/Calendar/New"));
		if (day == 13) play.picture("calendar-tab-collected");
		// After days 9, 18, 27, 36 and 45 a week passes, which leaves six days uncollected. The
		// next round still expects day + 1, so missed days cost no place in the calendar.
		play.skip(TimeSpan::fromDays(day % 9 == 0 ? 7 : 1));
	}
}

PLAY(TheCalendarGreetsThePlayer) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	// With day 1 behind the player the second day is due, which pays the 5 gems checked below.
	player.m_currCalDay = 1;
	player.m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	const int gems = player.garrison.Gems();
	startPlayingAgain(play);
	play.picture("calendar-popup");
	play.press(Key::Enter);
	play.wait(0.2);
	play.picture("calendar-popup-collected");
	EXPECT_EQ(player.garrison.Gems(), gems + 5);
	play.wait(0.6);
	play.press(Key::Enter);
	play.wait(0.5);
	play.picture("calendar-visitor");
	EXPECT_EQ(visitor(play), "toto_epic");
	// Half a day later the guest's own day can be collected, and a tap on the sign leads to the
	// calendar tab. Quitting here without collecting leaves that day to the next test.
	play.skip(TimeSpan::fromHours(12));
	EXPECT_EQ(play.label("Guest/Sign/Time"), "I'm here!");
	play.tap("Guest/Sign/Time/Icon");
	EXPECT_TRUE(play.sees("Calendar/Collect"));
	play.quit();
}

PLAY_AFTER(TheCalendarGreetsThePlayer, AHeroOfTheCalendarIsSeenAtOnce) {
	enterHallAfterLessons(play);
	Player::instance().m_lastPurchaseAdShown = ZevrinTimeWrapper::Now();
	startPlayingAgain(play);
	play.press(Key::Enter);
	play.wait(0.5);
	// Day 3 has just been collected, so its hero no longer stands there as a guest but comes out
	// of the box.
	EXPECT_EQ(visitor(play), "");
	openAndPutAwayTheBox(play);
	EXPECT_TRUE(Player::instance().cats.isCatCollected("toto_common"));
	play.wait(1);
	EXPECT_TRUE(ScreenStack::instance().isBaseOnTop()) << "no further window follows a hero";
}

PLAY(TheCalendarPaysWhenMidnightPassesBeforeItsTurn) {
	play.setDate(DateTime(2027, 3, 3, 23, 58));
	enterHallAfterLessons(play);
	beDoneWithTodaysVisitors();
	Player& player = Player::instance();
	const int gems = player.garrison.Gems();
	// With no news version stored as shown, the news comes up first and the calendar has to wait
	// its turn behind it.
	player.m_lastShownNewsVersion.clear();
	player.m_hasClaimedFreeLoginReward = player.hasClaimedFreeEmbers = true;
	player.m_shownStartPopups = false;
	play.open("Game");
	// From 23:58 this leads to 00:03 on 4 March, while the calendar's popup is still to come.
	play.skip(TimeSpan::fromMinutes(5)); // over the news
	play.press(Key::Escape);
	play.waitFor("CalendarPopup/Panel/Collect");
	play.wait(0.3);
	play.tap("CalendarPopup/Panel/Collect");
	EXPECT_EQ(player.m_currCalDay, 2);
	EXPECT_EQ(player.garrison.Gems(), gems + 5);
}

PLAY(TheCalendarAsksBeforeAGiftSpills) {
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	player.m_currCalDay = 3;
	// One free place is too little for the gift of day 4. The first tap therefore asks and leaves
	// the day at 3, and the second one collects regardless.
	player.garrison.setAmount(RewardEnum::SoulGreen, player.garrison.capacity(RewardEnum::SoulGreen) - 1);
	lazy<DailyEventsMenu>()->Show(DailyTab::Calendar);
	play.wait(0.3);
	play.tap("Calendar/Collect");
	EXPECT_EQ(player.m_currCalDay, 3);
	play.wait(0.2);
	play.picture("calendar-full");
	play.tap("Calendar/Collect");
	EXPECT_EQ(player.m_currCalDay, 4);
}

PLAY(AMysteryGiftThatIsCollectedTwiceIsOneGift) {
	play.setDate(DateTime(2027, 1, 20, 23, 58));
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	player.m_currCalDay = 9;
	const int gems = player.garrison.Gems();
	lazy<DailyEventsMenu>()->Show(DailyTab::Calendar);
	play.wait(0.3);
	play.tap("Calendar/Collect");
	play.wait(0.6);
	// Pressing and letting go by hand keeps the pointer down for 0.05 seconds while the gift of
	// day 10 is on the screen.
	Input::pressPointer();
	play.wait(0.05);
	play.letGo();
	play.wait(1.2);
	// It is now 00:03 on 21 January with the gift still open. The collection must count for the
	// 20th, so a new day is due, and the 15 gems must have been paid once and not as 30.
	play.skip(TimeSpan::fromMinutes(5));
	play.tap("Around");
	play.wait(1.2);
	play.tap("Around");
	play.wait(0.8);
	EXPECT_TRUE(LoginCalendar::isNewDay()) << "it was collected before midnight";
	EXPECT_TRUE(lazy<DailyEventsMenu>()->isOnTop()) << "no second box waits";
	EXPECT_EQ(player.m_currCalDay, 10);
	EXPECT_EQ(player.garrison.Gems(), gems + 15);
}

PLAY(AtHalloweenACallerKeepsTheSpotUntilAnswered) {
	play.setDate(DateTime(2027, 10, 10, 12));
	enterHallAfterLessons(play);
	Player::instance().m_currCalDay = 1;
	// The calls are repeated until a caller stands there. If 30 of them bring nobody, the ASSERT
	// on the sign ends the test.
	for (int visit = 0; visit < 30 && visitor(play).empty(); ++visit) Calendarte::onCalendarCollected("");
	const std::string caller = visitor(play);
	ASSERT_TRUE(play.sees("Sign/Treat"));
	// This collects day 2, after which toto_epic would take the spot. The caller holds it until
	// sent away, and the guest moves in afterwards.
	LoginCalendar::collect("calendar_menu");
	play.wait(1);
	play.picture("calendar-caller");
	EXPECT_EQ(visitor(play), caller);
	play.tap("Guest/Sign");
	EXPECT_TRUE(play.sees("TrickORTreatPopup"));
	InstantiatorTrickOrTreatPopup::instance->sendVisitorAway(1);
	play.wait(0.2);
	EXPECT_EQ(visitor(play), "toto_epic");
}

PLAY(SummerTimeBringsNoSecondDayWhileTheDailyMenuIsOpen) {
	const InTimeZone zone(InTimeZone::berlin);
	struct Change {
		DateTime before, after;
	};
	// In March 1:59 is followed by 3:00, and in October 2:59 is followed by 2:00, so the second
	// change sets the clock back by 59 minutes within the same date.
	const Change changes[] = {{DateTime(2027, 3, 28, 1, 59), DateTime(2027, 3, 28, 3)},
	                          {DateTime(2027, 10, 31, 2, 59), DateTime(2027, 10, 31, 2)}};
	play.setDate(changes[0].before);
	enterHallAfterLessons(play);
	Player& player = Player::instance();
	lazy<DailyEventsMenu>()->Show(DailyTab::Calendar);
	const Ref<MenuTabManager> tabs = lazy<DailyEventsMenu>()->object()->findBelow<MenuTabManager>();
	for (const Change& change : changes) {
		play.setDate(change.before);
		play.wait(1.1);
		collectOnTheTab(play);
		const int day = player.m_currCalDay;
		const DateTime midnight = player.dailyqManager.nextResetTime;
		// This flag serves as a marker: a daily reset clears it, as the check after the real
		// midnight shows.
		player.dailyqManager.owlCourierClaimed = true;

		const int calendar = tabs->currentTab();
		// The round goes through the tabs until Step comes back to the calendar, so both times are
		// seen with each tab open. The check stands at the end because the round starts on the tab
		// that it ends on.
		do {
			tabs->Step(1);
			for (const DateTime time : {change.before, change.after}) {
				play.setDate(time);
				play.wait(1.1);
			}
		} while (tabs->currentTab() != calendar);
		EXPECT_FALSE(LoginCalendar::isNewDay());
		EXPECT_TRUE(player.dailyqManager.owlCourierClaimed);
		EXPECT_EQ(player.dailyqManager.nextResetTime, midnight);

		// One minute past the next midnight is a real new day, on which the reset and one further
		// collection are due.
		play.setDate(change.after.date().addDays(1).addMinutes(1));
		play.wait(1.1);
		EXPECT_FALSE(player.dailyqManager.owlCourierClaimed);
		collectOnTheTab(play);
		EXPECT_EQ(player.m_currCalDay, day + 1);
	}
}
