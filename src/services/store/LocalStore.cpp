#include "services/store/LocalStore.h"

#include "engine/base/Clock.h"
#include "engine/data/Preferences.h"
#include "services/store/Purse.h"
#include "services/store/StorePrices.h"

#include <algorithm>
#include <utility>

namespace {
constexpr const char* receiptsKey = "storeReceipts";
constexpr TimeSpan subscriptionPeriod = TimeSpan::fromDays(7);

using Receipts = std::vector<LocalStore::Receipt>;

Receipts readReceipts() {
	Receipts receipts;
	const std::string text = Preferences::instance().text(receiptsKey);
	try {
		JsonReader reader(text);
		if (!text.empty()) readValue(reader, receipts);
	} catch (const JsonError& error) {
		Log::error("The store's receipts can't be read: ", error.what());
	}
	return receipts;
}

void writeReceipts(const Receipts& receipts) {
	JsonWriter writer;
	writeValue(writer, receipts);
	Preferences::instance().set(receiptsKey, writer.text());
}

int nextNumber(const Receipts& receipts) { return receipts.empty() ? 1 : receipts.back().number + 1; }

// Null when there is none.
LocalStore::Receipt* lastOf(Receipts& receipts, const std::string& product) {
	const auto last = std::find_if(receipts.rbegin(), receipts.rend(), [&](const LocalStore::Receipt& receipt) {
		return receipt.order.product == product;
	});
	return last == receipts.rend() ? nullptr : &*last;
}

bool pay(const std::string& product) {
	const std::optional<int> price = StorePrices::instance().price(product);
	return price && Purse::open().pay(*price);
}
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
	const std::optional<Order> order = std::exchange(m_asked, {});
	if (!order) return;
	if (troubles.refuses || !pay(order->product)) return OnRefused(*order);

	// Of each product only the last confirmed receipt is needed, to know how long a subscription runs.
	Receipts receipts = readReceipts();
	const int number = nextNumber(receipts);
	std::erase_if(receipts, [&](const Receipt& old) { return old.isConfirmed && old.order.product == order->product; });
	receipts.push_back({number, *order, Clock::now()});
	writeReceipts(receipts);
	Preferences::instance().flush();

	if (troubles.hangs) return;
	OnPaid();
	if (troubles.answersTwice) OnPaid();
}

void LocalStore::cancel() {
	if (std::exchange(m_asked, {})) OnCancelled();
}

std::vector<LocalStore::Receipt> LocalStore::openReceipts() const {
	Receipts receipts = readReceipts();
	std::erase_if(receipts, [](const Receipt& receipt) { return receipt.isConfirmed; });
	return receipts;
}

void LocalStore::confirm(int number) {
	Receipts receipts = readReceipts();
	for (Receipt& receipt : receipts) receipt.isConfirmed |= receipt.number == number;
	writeReceipts(receipts);
}

DateTime LocalStore::paidUntil(const std::string& subscription) const {
	Receipts receipts = readReceipts();
	const Receipt* last = lastOf(receipts, subscription);
	return last ? last->paidAt + subscriptionPeriod : DateTime::min();
}

bool LocalStore::renew(const std::string& subscription) {
	const DateTime now = Clock::now();
	Receipts receipts = readReceipts();
	Receipt* last = lastOf(receipts, subscription);
	if (!last) {
		receipts.push_back({nextNumber(receipts), {subscription, subscription}, DateTime::min(), true});
		last = &receipts.back();
	}
	const bool isOver = last->paidAt + subscriptionPeriod <= now;
	if (isOver && (last->isLast || !pay(subscription))) return false;
	if (!isOver && last->paidAt <= now) return true;
	last->paidAt = now; // for another week, or since the clock was set back
	writeReceipts(receipts);
	return true;
}

bool LocalStore::renews(const std::string& subscription) const {
	Receipts receipts = readReceipts();
	const Receipt* last = lastOf(receipts, subscription);
	return !last || !last->isLast;
}

void LocalStore::setRenews(const std::string& subscription, bool renews) {
	Receipts receipts = readReceipts();
	if (Receipt* last = lastOf(receipts, subscription)) last->isLast = !renews;
	writeReceipts(receipts);
	Preferences::instance().keep();
}
