#pragma once

#include "core/rewards/RewardTables.h"
#include "engine/assets/TextId.h"
#include "engine/base/DateTime.h"
#include "engine/draw/Sprite.h"

#include <optional>
#include <vector>

struct CurrentEventBundle;
struct EventGoods;

// The seasons of the game: each lives from the midnight that begins its first day to the midnight that begins the day
// after its last one, by the device's own clock. Nothing announces them; whoever shows them asks here.
//
// The schedule repeats every year. An event's kind(), "Winter", finds what authors wrote for it; its name(),
// "Winter_2026", is what the save remembers anything under, so that each year begins anew.
class ZevrinEventManager {
public:
	CLASS_ENUM(EventType, NONE, Valentine, Easter, Rezaroveze, Summer, Anniversary, Halloween, Winter, COUNT)

	// A later phase of an event, which ends with it.
	struct SubEvent {
		std::string m_name;
		int m_startDay = 1, m_startMonth = 1, m_startYear = 0;

		FIELDS(SubEvent, m_name, m_startDay, m_startMonth, m_startYear)
	};

	// Dates without a year (0) come back every year.
	struct CurrentEvent {
		const std::string& kind() const { return m_kind; }
		// With the year in which it began, or last began.
		std::string name() const;
		// Whether this is its kind, its present name or the name of one of its later phases.
		bool answersTo(std::string_view eventName) const;

		DateTime m_startTime() const;
		DateTime m_endTime() const;
		// From then on its shop reminds the player that it will close.
		DateTime m_closeEventPromptTime() const { return m_endTime().addDays(-m_closeEventPromptDays); }
		bool isLive() const { return isEventLive(m_startTime(), m_endTime()); }
		// A day of it, in whatever year that falls.
		DateTime dateOf(int day, int month) const;
		DateTime startOf(const SubEvent& subEvent) const;
		bool isSubEventLive(std::string_view eventId) const;
		bool isAnySubEventLive() const;
		// What quests bring now that the garrison keeps.
		std::vector<RewardEnum> materials() const;
		// Under which its pack is remembered as bought. Next year's is another one.
		std::string packId() const;
		// What its shop sells, and which of these bundles are on offer now; none of an empty list.
		const EventGoods& goods() const;
		std::optional<CurrentEventBundle> MergeCurrentBundles(const std::vector<CurrentEventBundle>& bundles) const;

		std::string m_kind;
		EventType m_type = EventType::Valentine;
		std::vector<SubEvent> m_subEvents;
		std::vector<RewardInfo> m_rewards; // what quests may bring meanwhile
		int m_startDay = 1, m_startMonth = 1, m_startYear = 0;
		int m_endDay = 1, m_endMonth = 1, m_endYear = 0; // no longer part of it
		int m_closeEventPromptDays = 3;                  // before its end
		std::vector<std::string> m_IAPCats;              // shop items of its heroes
		Ref<Sprite> m_newsBanner;
		TextId m_bannerText, m_patchNotes;
		std::string m_patchVersion = "1.0";

		FIELDS(CurrentEvent, m_kind, m_type, m_subEvents, m_rewards, m_startDay, m_startMonth, m_startYear, m_endDay,
		       m_endMonth, m_endYear, m_closeEventPromptDays, m_IAPCats, m_newsBanner, m_bannerText, m_patchNotes,
		       m_patchVersion)
	};

	// Events in order of precedence: where two overlap, the earlier one in the list is the current one.
	struct ManagerSettings {
		// Null when none is live.
		const CurrentEvent* GetCurrentEvent() const;
		// Also one that is over; null when there is none at all.
		const CurrentEvent* GetMostRecentEvent() const;

		std::vector<CurrentEvent> m_events;

		FIELDS(ManagerSettings, m_events)
	};

	static const ManagerSettings& getSettings();
	static const CurrentEvent* GetCurrentEvent() { return getSettings().GetCurrentEvent(); }

	static bool isAnyEventLive() { return GetCurrentEvent() != nullptr; }
	// Whether this word is in the kind of the current event.
	static bool isCurrentEvent(std::string_view word);
	static bool isEventLive(DateTime start, DateTime end);
	// Takes an event's kind, its name, which holds for one year only, or the name of one of its later phases.
	static bool isEventLive(std::string_view eventName);
	// Takes a kind only.
	static bool isEventLiveSpecialAtDate(std::string_view eventName, DateTime date);
	// Takes a kind, in capitals or not, or a later phase such as "NewYears".
	static bool isSeasonLive(std::string_view eventPrefix);
	// The first season whose word is in the name.
	static EventType GetEventTypeWithName(std::string_view eventName);

	static DateTime eventEndTime(std::string_view eventName);
	// Takes a name, of whatever year. A season that there isn't never ends.
	static DateTime endOf(const std::string& season);

	// A table for each live event.
	static std::vector<std::vector<RewardInfo>> getRewardsForEvent();
	// Whether one of these tables has that kind.
	static bool isEventReward(RewardEnum kind);
	// Whether the garrison keeps goods of a season that isn't live.
	static bool hasLeftovers();
};
