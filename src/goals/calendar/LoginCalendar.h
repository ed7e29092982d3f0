#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "goals/calendar/CalendarDayResource.h"

#include <vector>

// The rules of the calendar. Its days count from 1, and on each date the player may collect the next one: a date that
// is missed neither loses a day nor skips one.
class LoginCalendar {
public:
	static int nextDay();
	static bool isNewDay();
	// When the player may collect the next day: now, or at midnight.
	static DateTime nextCollection();

	// The set day of that number, or else the loop's, which turns from day 1 on.
	static Ref<CalendarDayResource> dayOf(int day);
	// The next day, the one after it, then one of at least middling rank, then a large one.
	static std::vector<int> outlook();
	// At most so many days from the next one on that bring a hero.
	static std::vector<int> nextHeroDays(int count);

	// What the next day brings, but for the outfit of an outfit box.
	static const Reward& nextGift() { return dayOf(nextDay())->reward; }
	// Has the player told of tomorrow's day, once today's is collected.
	static void scheduleNotification();

	// Gives the next day's reward and counts the day, if the date allows that; a mystery gift does both once its box is
	// put away. `menu` says for the diary of events where the player was.
	static void collect(const std::string& menu);

private:
	static int nextOfRank(int from, CalendarRank lowestRank);
	static void giveRewards(int number, DateTime collected, const std::string& menu);
	static void rewardGiven(const std::string& menu);
};
