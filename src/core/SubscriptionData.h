#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

#include <string>
#include <vector>

// The store's subscriptions that the player has.
class SubscriptionData {
public:
	struct Subscription {
		DateTime startTime;
		int totalDays = 0;
		std::string id;

		void mend() { Mend::within(totalDays, 0, 100 * 365); }

		FIELDS(Subscription, startTime, totalDays, id)
	};

	bool HasSubscription(const std::string& id) const;
	void AddNewSubscription(int totalDays, const std::string& subscriptionId);
	void RemoveAllSubscriptions();

private:
	std::vector<Subscription> m_currentSubscriptions;

	FIELDS(SubscriptionData, m_currentSubscriptions)
};
