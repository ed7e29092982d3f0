#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

#include <string>
#include <vector>

// The store's subscriptions that the player has, and how long each is paid for. That time travels with the garrison.
class SubscriptionData {
public:
	struct Subscription {
		DateTime startTime;  // of the days that are paid for
		int totalDays = 0;   // that are paid for; 0 where an older game left that to the store's receipts
		std::string id;      // the store's
		bool isLast = false; // the player lets it end with these days

		DateTime end() const { return startTime.addDays(totalDays); }
		void mend() { Mend::within(totalDays, 0, 100 * 365); }

		FIELDS(Subscription, startTime, totalDays, id, isLast)
	};

	// Null when the player hasn't got it.
	Subscription* find(const std::string& id);
	bool HasSubscription(const std::string& id) { return find(id); }
	void AddNewSubscription(int totalDays, const std::string& subscriptionId);
	void RemoveAllSubscriptions();

private:
	std::vector<Subscription> m_currentSubscriptions;

	FIELDS(SubscriptionData, m_currentSubscriptions)
};
