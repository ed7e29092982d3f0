/*
 * Holds one pending order and turns it into a numbered receipt when the player accepts and the
 * purse can pay. Receipts and purse are those of the current StoreAccount, so makeCurrent() has to
 * come first. The game reads the open receipts and confirms each one, which deletes it.
 */
#include "services/store/LocalStore.h"

#include "engine/base/Clock.h"
#include "services/store/StoreAccount.h"
#include "services/store/StorePrices.h"

#include <utility>

namespace {
std::vector<LocalStore::Receipt>& receipts() { return StoreAccount::current().receipts; }
} // namespace

LocalStore& LocalStore::instance() {
	static LocalStore store;
	return store;
}

void LocalStore::ask(Order order) {
	m_asked = order;
	OnAsking(order);
}

void LocalStore::accept() {
	// Taking the order out first means that a second accept finds nothing and can't pay twice.
	const std::optional<Order> order = std::exchange(m_asked, {});
	if (!order) return;
	if (troubles.refuses || !pay(order->product)) return OnRefused(*order);

	const int number = receipts().empty() ? 1 : receipts().back().number + 1;
	receipts().push_back({number, *order, Clock::now()});
	// The receipt is already written here, so the payment stands although no event tells of it.
	if (troubles.hangs) return;
	OnPaid();
	if (troubles.answersTwice) OnPaid();
}

void LocalStore::cancel() {
	if (std::exchange(m_asked, {})) OnCancelled();
}

std::vector<LocalStore::Receipt> LocalStore::openReceipts() const {
	// This is a copy, so a caller may confirm receipts while it loops over them.
	std::vector<Receipt> open = receipts();
	std::erase_if(open, [](const Receipt& receipt) { return receipt.isConfirmed; });
	return open;
}

void LocalStore::confirm(int number) {
	std::erase_if(receipts(), [number](const Receipt& receipt) { return receipt.number == number; });
}

bool LocalStore::pay(const std::string& product) {
	const std::optional<int> price = StorePrices::instance().price(product);
	return price && Purse::open().pay(*price);
}

std::optional<LocalStore::Receipt> LocalStore::keptReceipt(const std::string& subscription) const {
	for (const Receipt& receipt : receipts()) {
		if (receipt.isConfirmed && receipt.order.product == subscription) return receipt;
	}
	return std::nullopt;
}
