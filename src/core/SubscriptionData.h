#pragma once

#include "core/PaidDays.h"

#include <string>
#include <vector>

// The store's subscriptions: each is paid for by the week, and renewed until the player or the purse ends it. The weeks
// travel with the garrison.
class SubscriptionData {
public:
	static constexpr int week = 7; // in days

	struct Subscription {
		PaidDays paid;          // no days at all where an older game left them to the store's receipts
		std::string id;         // the store's
		bool isLast = false;    // the player lets it end with this week
		bool hasLapsed = false; // it is over, and brings nothing any more

		void mend() { paid.mend(); }

		FIELDS(Subscription, SAVED_AS(paid.begin, startTime), SAVED_AS(paid.amount, totalDays), id, isLast,
		       SAVED_AS(paid.older, paid), hasLapsed, SAVED_AS(paid.waiting, m_waitingDays))
	};

	// Null when the player hasn't got it.
	Subscription* find(const std::string& id);
	const Subscription* find(const std::string& id) const;
	bool HasSubscription(const std::string& id) const { return find(id); }
	void AddNewSubscription(int totalDays, const std::string& subscriptionId);
	void RemoveAllSubscriptions();

	// Takes up weeks that only a wrong clock had ended, and those of older games.
	void resume();
	// Pays for the next week where one is over, or lets the subscription lapse. True when one lapsed that the player
	// hadn't ended.
	bool renew();

private:
	std::vector<Subscription> m_currentSubscriptions;

	FIELDS(SubscriptionData, m_currentSubscriptions)
};
