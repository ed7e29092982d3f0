#pragma once

#include "engine/base/Ref.h"
#include "services/store/LocalStore.h"
#include "services/store/Purse.h"

// What the store keeps of a player. It is saved with the garrison, so money and what was bought for it are always of
// one state, wherever that goes.
class StoreAccount : public Referent {
public:
	// The player's, with whom the store deals.
	static StoreAccount& current() { return *s_current; }
	void makeCurrent();

	// The same garrison goes on from this state, in place of the other one, and with the money that only that had.
	void takePlaceOf(const StoreAccount& other);

	Purse purse;
	std::vector<LocalStore::Receipt> receipts;

private:
	void mend();

	static inline Ref<StoreAccount> s_current;

	FIELDS(StoreAccount, purse, receipts)
};
