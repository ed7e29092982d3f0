#include "services/store/StoreAccount.h"

void StoreAccount::makeCurrent() {
	s_current = this;
	purse.begin();
}

// A state from before purses went with the garrison has none, and goes on with the one that is there.
void StoreAccount::takePlaceOf(const StoreAccount& other) {
	if (purse.hasBegun()) return purse.takeSavingsOf(other.purse);
	*this = other;
}

void StoreAccount::mend() {
	int number = 0;
	for (LocalStore::Receipt& receipt : receipts) receipt.number = ++number;
}
