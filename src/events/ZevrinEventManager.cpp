/*
 * Turns the days and months of the settings into moments, and tells from them which seasons and
 * phases run, what they bring and when they end. A season's last start comes first; its end, its
 * phases and its bundles are then placed after that start. Nothing is kept between calls: the
 * clock is read each time, so a yearly season moves on to its next year by itself once its start
 * day comes round. The rules at the top refuse dates and goods that don't fit together.
 */
#include "events/ZevrinEventManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "engine/assets/Rules.h"
#include "engine/base/Unicode.h"
#include "events/EventGoods.h"
#include "events/EventSettings.h"
#include "shop/ShopItem.h"

#include <algorithm>

using CurrentEvent = ZevrinEventManager::CurrentEvent;
using EventType = ZevrinEventManager::EventType;

namespace {
const Rule<CurrentEvent> s_eventRule([](const CurrentEvent& event) {
	Rules::demandDay(event.m_startDay, event.m_startMonth, event.m_startYear);
	Rules::demandDay(event.m_endDay, event.m_endMonth, event.m_endYear);
	Rules::demandAssets<ShopItem>(event.m_IAPCats);
	for (const RewardInfo& good : event.m_rewards) {
		// Goods without a phase come with the season itself; others must name something that this
		// event answers to.
		const bool isKnown = good.subEvent.empty() || event.answersTo(good.subEvent);
		Rules::demand(isKnown, joined(event.m_kind, " has no phase \"", good.subEvent, "\""));
	}
});
const Rule<ZevrinEventManager::SubEvent> s_phaseRule([](const ZevrinEventManager::SubEvent& phase) {
	Rules::demandDay(phase.m_startDay, phase.m_startMonth, phase.m_startYear);
});

// A date that comes every year, in the first year in which it isn't before the given moment.
DateTime next(int day, int month, DateTime from) {
	const DateTime date(from.year(), month, day);
	// 6 January, asked from 1 December 2023, has passed in 2023 and so becomes 6 January 2024. A
	// date equal to the given moment stays in its year.
	return date < from ? date.addMonths(12) : date;
}

DateTime lastStart(const CurrentEvent& event, DateTime moment) {
	// A fixed year is taken as it stands, even where that start is still to come.
	if (event.m_startYear) return DateTime(event.m_startYear, event.m_startMonth, event.m_startDay);
	const DateTime date(moment.year(), event.m_startMonth, event.m_startDay);
	// For a start on 1 December, 5 January 2024 gives 1 December 2023: the season that began last
	// year may still run.
	return date > moment ? DateTime(moment.year() - 1, event.m_startMonth, event.m_startDay) : date;
}

DateTime endAfter(const CurrentEvent& event, DateTime start) {
	// Without a year of its own the end is the first such date from the start on, which may be in
	// the following year.
	return event.m_endYear ? DateTime(event.m_endYear, event.m_endMonth, event.m_endDay)
	                       : next(event.m_endDay, event.m_endMonth, start);
}

// A season that comes every year may last over New Year's Eve. Where that takes most of the year, its dates are
// swapped, and no other season would come.
const Rule<CurrentEvent> s_lengthRule([](const CurrentEvent& event) {
	constexpr int anyCommonYear = 2001, halfAYear = 183; // days
	const DateTime start(event.m_startYear ? event.m_startYear : anyCommonYear, event.m_startMonth, event.m_startDay);
	const DateTime end = endAfter(event, start);
	// From 1 December to 6 January is 36 days and passes. From 20 December to 1 December would be
	// 346 days, so the two must be swapped. A long season within one year isn't touched by this
	// test.
	const bool isSwapped = !event.m_endYear && end.year() > start.year() && (end - start).days() > halfAYear;
	Rules::demand(start <= end && !isSwapped, joined(event.m_kind, " ends before it begins"));
});

const std::vector<CurrentEvent>& events() { return ZevrinEventManager::getSettings().m_events; }

const CurrentEvent* firstOfKind(std::string_view word) {
	const auto found = std::ranges::find(events(), word, &CurrentEvent::m_kind);
	return found == events().end() ? nullptr : &*found;
}

const CurrentEvent* firstCalled(std::string_view eventName) {
	// Wider than firstOfKind: the name with its year and the names of phases count as well. The
	// first event in the list that answers is taken.
	const auto found = std::ranges::find_if(events(), [&](const auto& event) { return event.answersTo(eventName); });
	return found == events().end() ? nullptr : &*found;
}

bool isOnOffer(const CurrentEventBundle& bundle, const CurrentEvent& event) {
	using enum CurrentEventBundle::BundleStatus;
	const std::string& phase = bundle.m_subEventId;
	// A bundle that names the season's own kind waits for no phase.
	if (!phase.empty() && phase != event.kind() && !event.isSubEventLive(phase)) return false;
	if (bundle.m_status == Available || bundle.m_status == Unavailable) return bundle.m_status == Available;

	const DateTime now = ZevrinTimeWrapper::Now();
	const DateTime from = event.dateOf(bundle.m_startDay, bundle.m_startMonth);
	// The end is sought from the bundle's start, not from today, so an offer from 20 December to 5
	// January stays whole over New Year's Eve. Both limits are exclusive.
	return from < now && (bundle.m_status == TimeGated || now < next(bundle.m_endDay, bundle.m_endMonth, from));
}
} // namespace

// The year is that of the start, so a season that began in December 2023 keeps "_2023" in January.
// The players' records are kept under this name.
std::string CurrentEvent::name() const { return joined(m_kind, "_", m_startTime().year()); }

bool CurrentEvent::answersTo(std::string_view eventName) const {
	return eventName == m_kind || eventName == name() ||
	       std::ranges::count(m_subEvents, eventName, &SubEvent::m_name) > 0;
}

DateTime CurrentEvent::m_startTime() const { return lastStart(*this, ZevrinTimeWrapper::Now()); }

DateTime CurrentEvent::m_endTime() const { return endAfter(*this, m_startTime()); }

// Counted from the season's start: in one that began on 1 December 2023, 3 January lies in 2024.
DateTime CurrentEvent::dateOf(int day, int month) const { return next(day, month, m_startTime()); }

DateTime CurrentEvent::startOf(const SubEvent& subEvent) const {
	return subEvent.m_startYear ? DateTime(subEvent.m_startYear, subEvent.m_startMonth, subEvent.m_startDay)
	                            : dateOf(subEvent.m_startDay, subEvent.m_startMonth);
}

bool CurrentEvent::isSubEventLive(std::string_view eventId) const {
	return std::ranges::any_of(m_subEvents, [&](const SubEvent& subEvent) {
		// Only the start is looked at. A phase has no end of its own, and whoever needs one must
		// ask for the season's end too.
		return subEvent.m_name == eventId && startOf(subEvent) < ZevrinTimeWrapper::Now();
	});
}

bool CurrentEvent::isAnySubEventLive() const {
	return std::ranges::any_of(m_subEvents,
	                           [&](const SubEvent& subEvent) { return startOf(subEvent) < ZevrinTimeWrapper::Now(); });
}

std::vector<RewardEnum> CurrentEvent::materials() const {
	std::vector<RewardEnum> kinds;
	for (const RewardInfo& info : m_rewards) {
		const bool hasBegun = info.subEvent.empty() || isSubEventLive(info.subEvent);
		// Goods that the garrison doesn't count are left out, as are those whose phase is still to
		// come.
		if (hasBegun && GarrsionData::counts(info.m_enum)) kinds.push_back(info.m_enum);
	}
	return kinds;
}

std::string CurrentEvent::packId() const {
	const std::string season = m_type == EventType::NONE ? "" : joined(m_type, "_");
	// The year makes it another product each time the season returns. An event of type NONE has
	// the year directly after "pack".
	return joined("sku.tw.bundle.event.pack", season, m_startTime().year());
}

const EventGoods& CurrentEvent::goods() const { return EventGoodsSettings::instance().of(m_kind); }

std::optional<CurrentEventBundle>
CurrentEvent::MergeCurrentBundles(const std::vector<CurrentEventBundle>& bundles) const {
	// No bundles at all give no value, while bundles of which none is on offer give an empty one.
	// Callers can tell the two apart.
	if (bundles.empty()) return {};
	// Only items and sprites are gathered; phase, status and dates keep their defaults and say
	// nothing about the parts.
	CurrentEventBundle merged;
	for (const CurrentEventBundle& bundle : bundles) {
		if (!isOnOffer(bundle, *this)) continue;
		std::ranges::copy(bundle.m_shopItems, std::back_inserter(merged.m_shopItems));
		std::ranges::copy(bundle.m_bundleSprites, std::back_inserter(merged.m_bundleSprites));
	}
	return merged;
}

const CurrentEvent* ZevrinEventManager::ManagerSettings::GetCurrentEvent() const {
	// Where seasons overlap, the one that stands first in the settings wins.
	const auto found = std::ranges::find_if(m_events, &CurrentEvent::isLive);
	return found == m_events.end() ? nullptr : &*found;
}

const CurrentEvent* ZevrinEventManager::ManagerSettings::GetMostRecentEvent() const {
	const CurrentEvent* latest = nullptr;
	for (const CurrentEvent& event : m_events) {
		if (!latest || (event.m_endTime() > latest->m_endTime() && event.m_startTime() < ZevrinTimeWrapper::Now()))
			latest = &event;
	}
	// Null only when the settings list no events.
	return latest;
}

const ZevrinEventManager::ManagerSettings& ZevrinEventManager::getSettings() {
	return EventSettings::instance().m_eventSettings;
}

bool ZevrinEventManager::isCurrentEvent(std::string_view word) {
	const CurrentEvent* event = GetCurrentEvent();
	// A part of the kind is enough, and an empty word fits whichever event runs.
	return event && event->m_kind.find(word) != std::string::npos;
}

bool ZevrinEventManager::isEventLive(DateTime start, DateTime end) {
	const DateTime now = ZevrinTimeWrapper::Now();
	return start < now && now < end;
}

bool ZevrinEventManager::isEventLive(std::string_view eventName) {
	const CurrentEvent* event = firstCalled(eventName);
	if (!event) return false;
	// A phase goes before the season: its name is live from the phase's start to the season's end.
	const auto phase = std::ranges::find(event->m_subEvents, eventName, &SubEvent::m_name);
	return phase == event->m_subEvents.end() ? event->isLive()
	                                         : isEventLive(event->startOf(*phase), event->m_endTime());
}

bool ZevrinEventManager::isEventLiveSpecialAtDate(std::string_view eventName, DateTime date) {
	const CurrentEvent* event = firstOfKind(eventName);
	if (!event) return false;
	// Both dates are reckoned from the given date instead of the clock, so a yearly season can be
	// asked about in other years. Only the kind is accepted here, neither a phase nor a name with
	// its year.
	const DateTime start = lastStart(*event, date);
	return start < date && date < endAfter(*event, start);
}

bool ZevrinEventManager::isSeasonLive(std::string_view eventPrefix) {
	const CurrentEvent* event = GetCurrentEvent();
	if (!event) return false;
	return event->m_type == enumValue<EventType>(eventPrefix, true).value_or(EventType::NONE) ||
	       event->isSubEventLive(eventPrefix);
}

EventType ZevrinEventManager::GetEventTypeWithName(std::string_view eventName) {
	const std::string name = Unicode::lowerCase(eventName);
	for (int type = 0; type < static_cast<int>(EventType::COUNT); ++type) {
		// The type's name is sought within the event's, without regard to capitals. If several
		// fit, the first in the enum's order is taken.
		if (name.find(Unicode::lowerCase(enumText(static_cast<EventType>(type)))) != name.npos)
			return static_cast<EventType>(type);
	}
	return EventType::NONE;
}

DateTime ZevrinEventManager::eventEndTime(std::string_view eventName) {
	if (const CurrentEvent* event = firstCalled(eventName)) return event->m_endTime();
	Log::warning("ZevrinEventManager : eventEndTime(string eventName) || Could not find event");
	// An unknown event ends at this moment, whereas endOf puts an unknown season's end as late as
	// can be.
	return ZevrinTimeWrapper::Now();
}

DateTime ZevrinEventManager::endOf(const std::string& season) {
	const CurrentEvent* event = firstOfKind(ZevUtil::getStartString(season));
	// "Winter_2023" gives 2023. Without an underscore, find returns npos, the sum wraps to 0 and
	// the whole text is read; a mere word then gives 0, which is refused below.
	const int year = std::atoi(season.substr(season.find('_') + 1).c_str());
	// The latest date there is keeps such a season from ever counting as over, so its record is
	// neither paid out nor listed among the past ones.
	if (!event || year < 1 || year > 9000) return DateTime::max();
	// The start year comes from the season's name, not from the clock, so old records keep their
	// own end. With an end on 6 January and no fixed year, a season from December 2023 ends on 6
	// January 2024.
	return endAfter(*event, DateTime(year, event->m_startMonth, event->m_startDay));
}

std::vector<std::vector<RewardInfo>> ZevrinEventManager::getRewardsForEvent() {
	std::vector<std::vector<RewardInfo>> tables;
	for (const CurrentEvent& event : events()) {
		// Each live event adds its table, even where GetCurrentEvent would give only the first of
		// them.
		if (event.isLive()) tables.push_back(event.m_rewards);
	}
	return tables;
}

bool ZevrinEventManager::isEventReward(RewardEnum kind) {
	const auto hasIt = [kind](const auto& table) { return std::ranges::count(table, kind, &RewardInfo::m_enum) > 0; };
	// NONE is refused beforehand, or an entry left without a kind would match it.
	return kind != RewardEnum::NONE && std::ranges::any_of(getRewardsForEvent(), hasIt);
}

bool ZevrinEventManager::hasLeftovers() {
	const GarrsionData& garrison = Player::instance().garrison;
	const auto isKept = [&](const RewardInfo& good) {
		return GarrsionData::counts(good.m_enum) && garrison.amount(good.m_enum) > 0;
	};
	return std::ranges::any_of(events(), [&](const CurrentEvent& event) {
		// A single kind of good still in stock, from an event that isn't live, is enough.
		return !event.isLive() && std::ranges::any_of(event.m_rewards, isKept);
	});
}
