#include "core/SubscriptionData.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/TheRedeemer.h"

#include <algorithm>

SubscriptionData::Subscription* SubscriptionData::find(const std::string& id) {
	const auto found = std::ranges::find(m_currentSubscriptions, id, &Subscription::id);
	return found == m_currentSubscriptions.end() ? nullptr : &*found;
}

void SubscriptionData::AddNewSubscription(int totalDays, const std::string& subscriptionId) {
	if (!HasSubscription(subscriptionId)) {
		Log::debug("SubscriptionData AddNewSubscription() ", subscriptionId);
		m_currentSubscriptions.push_back({ZevrinTimeWrapper::Now(), totalDays, subscriptionId});
	}
	TheRedeemer::UpdateSubscription(subscriptionId);
	Player::Save(false);
}

void SubscriptionData::RemoveAllSubscriptions() {
	Log::debug("SubscriptionData RemoveAllSubscriptions() ", m_currentSubscriptions.size());
	for (const Subscription& ended : std::exchange(m_currentSubscriptions, {}))
		TheRedeemer::UpdateSubscription(ended.id);
	Player::Save(false);
}
