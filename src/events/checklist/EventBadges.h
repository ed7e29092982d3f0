#pragma once

#include "events/checklist/EventBadgeSettings.h"
#include "events/checklist/EventCheckListSettings.h"

// The player's badges in one year's event, counted anew with each question, and the rewards that they add up to.
class EventBadges {
public:
	using BadgeType = EventBadgeSettings::BadgeType;

	explicit EventBadges(std::string eventName = "");
	static EventBadges ofCurrentEvent();
	// Whether there is such an event, with both its lists. Without them, only canClaim may be asked.
	bool exist() const { return m_badgeList && m_checkList; }
	const std::string& eventName() const { return m_eventName; }
	const EventBadgeSettings::EventBadgeList& list() const { return *m_badgeList; }

	int getAmountCollected(BadgeType badgeType) const;
	// Up to the first tier that needs more.
	int getTiersCompletedInBadge(BadgeType badgeType) const;
	int getBadgesTotalCompletedInEvent() const;

	// Rewards are claimed in their order.
	int claimedTiers() const;
	bool canClaim() const;
	// What a tier gives, or has given.
	SeasonPrize prizeOf(int tier) const;
	SeasonPrize nextPrize() const { return prizeOf(claimedTiers()); }
	// Gives the next tier's reward and saves. Nothing, unless it can be claimed.
	SeasonPrize claim(bool losesNothing = false) const;

private:
	int chaptersRead() const;

	std::string m_eventName;
	const EventBadgeSettings::EventBadgeList* m_badgeList;
	const EventCheckListSettings::CheckList* m_checkList;
};
