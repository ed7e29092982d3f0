/*
 * Carries each subscription from one paid week to the next. An entry that lapses stays in the list
 * and is only marked, so find hides it while resume or a new purchase can bring it back. Where one
 * begins, lapses or comes back, the entry is changed first, then TheRedeemer is told and a save is
 * asked for.
 */
#include "core/SubscriptionData.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/TheRedeemer.h"
#include "services/store/LocalStore.h"

#include <algorithm>

namespace {
// Where an older game has left no receipt, as on another computer, nobody knows how much of the week is over.
void takeOverWeek(SubscriptionData::Subscription& older) {
	// With a receipt from three days ago, four of the seven days are left; with one from eight
	// days ago, none.
	const std::optional<LocalStore::Receipt> receipt = LocalStore::instance().keptReceipt(older.id);
	older.paid.begin = receipt ? receipt->paidAt : ZevrinTimeWrapper::Now();
	older.paid.amount = SubscriptionData::week;
	older.isLast = receipt && receipt->isLast;
}
} // namespace

SubscriptionData::Subscription* SubscriptionData::find(const std::string& id) {
	return const_cast<Subscription*>(std::as_const(*this).find(id));
}

const SubscriptionData::Subscription* SubscriptionData::find(const std::string& id) const {
	const auto found = std::ranges::find(m_currentSubscriptions, id, &Subscription::id);
	return found == m_currentSubscriptions.end() || found->hasLapsed ? nullptr : &*found;
}

void SubscriptionData::AddNewSubscription(int totalDays, const std::string& subscriptionId) {
	if (!HasSubscription(subscriptionId)) {
		Log::debug("SubscriptionData AddNewSubscription() ", subscriptionId);
		auto known = std::ranges::find(m_currentSubscriptions, subscriptionId, &Subscription::id);
		if (known == m_currentSubscriptions.end()) {
			// The list may move in memory as it grows, so the iterator is taken anew.
			known = m_currentSubscriptions.emplace(known);
			known->id = subscriptionId;
		}
		known->paid.add(totalDays);
		known->isLast = known->hasLapsed = false;
	}
	TheRedeemer::UpdateSubscription(subscriptionId);
	Player::Save(false);
}

void SubscriptionData::RemoveAllSubscriptions() {
	Log::debug("SubscriptionData RemoveAllSubscriptions() ", m_currentSubscriptions.size());
	// The list is already empty when the first call is made, so a lookup from there finds none of
	// them.
	for (const Subscription& ended : std::exchange(m_currentSubscriptions, {}))
		TheRedeemer::UpdateSubscription(ended.id);
	Player::Save(false);
}

void SubscriptionData::resume() {
	for (Subscription& each : m_currentSubscriptions) {
		if (each.paid.amount == 0) takeOverWeek(each);
		if (!each.hasLapsed || each.paid.isOver()) continue;
		each.hasLapsed = false;
		TheRedeemer::UpdateSubscription(each.id);
		Player::Save(false);
	}
}

// A week begins when the game next runs, so nobody pays for time away.
bool SubscriptionData::renew() {
	// Comes first, so that an entry without days gets its week before the loop decides what to
	// charge.
	resume();
	bool isMissed = false;
	for (Subscription& each : m_currentSubscriptions) {
		if (each.hasLapsed || !each.paid.isOver()) continue;
		// Where the player ended it, no payment is tried. A payment that fails leads on to the
		// lapse below.
		if (!each.isLast && LocalStore::instance().pay(each.id)) {
			each.paid.add(week);
			Player::SaveNow(); // with the purse
			continue;
		}
		each.hasLapsed = true;
		isMissed |= !each.isLast;
		TheRedeemer::UpdateSubscription(each.id);
		Player::Save(false);
	}
	return isMissed;
}
