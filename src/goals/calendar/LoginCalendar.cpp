/*
 * Decides which day comes next, when it may be collected and what it brings, and gives it. The
 * state is two fields of the Player: the number of days collected and the time of the last
 * collection. Control runs from collect(), by way of the mystery box if the day has one, to
 * giveRewards(), which moves both fields, and on to rewardGiven(), which saves and then tells the
 * listeners. They therefore find nextDay() already one further.
 */
#include "goals/calendar/LoginCalendar.h"

#include "core/Player.h"
#include "core/markers/LocalPushManager.h"
#include "core/rewards/RewardManager.h"
#include "core/settings/GarrisonSettings.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Rules.h"
#include "goals/calendar/Calendarte.h"
#include "rewards/MysteryBox.h"
#include "services/AnalyticsManager.h"
#include "shop/ShopDatabase.h"
#include "shop/ads/AdsController.h"
#include "shop/gifts/HeroGift.h"

#include <algorithm>

namespace {
using Days = std::vector<Ref<CalendarDayResource>>;

Days setDays() { return Assets::all<CalendarDayResource>("Calendar/SetDays"); }
Days loopingDays() { return Assets::all<CalendarDayResource>("Calendar/LoopingDays"); }

const Rule<GarrisonSettings> s_loopRule([](const GarrisonSettings&) {
	Rules::demand(!loopingDays().empty(), "The calendar needs data/Calendar/LoopingDays.yaml");
});

Ref<CalendarDayResource> numbered(const Days& days, int number) {
	const auto found =
	    std::ranges::find_if(days, [&](const Ref<CalendarDayResource>& day) { return day->day == number; });
	return found == days.end() ? Ref<CalendarDayResource>() : *found;
}

int lastSetDay() {
	int last = 0;
	for (const Ref<CalendarDayResource>& day : setDays()) last = std::max(last, day->day);
	return last;
}
} // namespace

int LoginCalendar::nextDay() { return Player::instance().m_currCalDay + 1; }

bool LoginCalendar::isNewDay() {
	const DateTime now = ZevrinTimeWrapper::Now(), last = Player::instance().m_calendarStartTime;
	// The weekday catches a midnight less than 24 hours on, say from Monday 22:00 to Tuesday 0:10;
	// the full day catches a return on the same weekday a week later. On day 1 nothing has been
	// collected, so the stored time doesn't count.
	return nextDay() == 1 || now >= last.addDays(1) || now.dayOfWeek() != last.dayOfWeek();
}

DateTime LoginCalendar::nextCollection() {
	return isNewDay() ? ZevrinTimeWrapper::Now() : ZevrinTimeWrapper::Today().addDays(1);
}

Ref<CalendarDayResource> LoginCalendar::dayOf(int day) {
	if (const Ref<CalendarDayResource> set = numbered(setDays(), day)) return set;
	const Days loop = loopingDays();
	// The loop's days must be numbered from 1 without a gap, or this may find none. With 7 of
	// them, day 30 gives 29 % 7 + 1, the loop's day 2.
	return numbered(loop, (day - 1) % static_cast<int>(loop.size()) + 1);
}

std::vector<int> LoginCalendar::outlook() {
	const int middling = nextOfRank(nextDay() + 2, CalendarRank::Medium);
	return {nextDay(), nextDay() + 1, middling, nextOfRank(middling + 1, CalendarRank::Large)};
}

// Beyond the set days a middling day passes for a large one. A loop without either is searched only once.
int LoginCalendar::nextOfRank(int from, CalendarRank lowestRank) {
	// One full loop past the set days is as far as a new rank can turn up: with 28 set days, a
	// loop of 7 and a search from day 12, the last day tried is 35.
	const int lastSet = lastSetDay(), end = std::max(from, lastSet) + static_cast<int>(loopingDays().size());
	for (int day = from; day <= end; ++day) {
		if (dayOf(day)->rank >= (day < lastSet ? lowestRank : CalendarRank::Medium)) return day;
	}
	return from;
}

std::vector<int> LoginCalendar::nextHeroDays(int count) {
	std::vector<int> days;
	for (const Ref<CalendarDayResource>& day : setDays()) {
		if (day->bringsHero() && day->day >= nextDay()) days.push_back(day->day);
	}
	// Sorted before the cut, so that the nearest days are kept whatever order the assets come in.
	std::ranges::sort(days);
	days.resize(std::min(days.size(), static_cast<std::size_t>(count)));
	return days;
}

void LoginCalendar::scheduleNotification() {
	constexpr int hour = 14;
	if (isNewDay()) return;
	// At 20:00 this is the 4 hours to midnight and 14 more, so 1080 minutes.
	const TimeSpan wait = ZevrinTimeWrapper::Today().addDays(1).addHours(hour) - ZevrinTimeWrapper::Now();
	LocalPushManager::Notification(PushNotifEnum::Calendar, wait.totalMinutes(),
	                               ReadXML::getString(ReadXML::Game, "notif_dailyreward"));
}

void LoginCalendar::collect(const std::string& menu) {
	AdsController::DelayInterstitial();
	if (!isNewDay()) return;
	const int number = nextDay();
	const Ref<CalendarDayResource> day = dayOf(number);
	const DateTime collected = ZevrinTimeWrapper::Now(); // a box may be put away after midnight
	if (day->box != CatBox::MysteryGift) return giveRewards(number, collected, menu);
	const Ref<MysteryBox> box = lazy<MysteryBox>().another();
	box->Show();
	// The day isn't counted until the box calls back, so its number and time travel with the
	// callback by value.
	box->init([=](const Reward&, CatBox) { giveRewards(number, collected, menu); }, day->reward);
}

// The day counts before anything is given, since a hero is saved the moment that it arrives.
void LoginCalendar::giveRewards(int number, DateTime collected, const std::string& menu) {
	// Turns away a callback for a day that has been counted meanwhile, so that its reward isn't
	// given twice.
	if (number != nextDay()) return;
	const Ref<CalendarDayResource> day = dayOf(number);
	++Player::instance().m_currCalDay;
	Player::instance().m_calendarStartTime = collected;
	if (day->box == CatBox::OutfitBox) {
		ShopDatabase::GetItemByID("guildleaderoutfitboxgem")->Redeem();
	} else if (day->bringsHero()) {
		HeroGift::giveWithBed(day->reward.extra, enumText(day->box));
	} else {
		RewardManager::giveReward(day->reward);
	}
	rewardGiven(menu);
}

void LoginCalendar::rewardGiven(const std::string& menu) {
	// Has to follow the new m_calendarStartTime, since scheduleNotification() does nothing while
	// isNewDay() holds.
	scheduleNotification();
	Player::Save(false);
	AnalyticsManager::LogFirebaseEvent("calendar", {{"day", Player::instance().m_currCalDay}, {"menu", menu}});
	Calendarte::onCalendarCollected(MissionBase::ActionStrings::CollectCalendar);
}
