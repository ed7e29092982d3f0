#include "services/store/LocalStore.h"

#include "engine/base/Clock.h"
#include "engine/data/Preferences.h"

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
	if (troubles.refuses) return OnRefused(*order);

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

bool LocalStore::hasLapsed(const std::string& product) {
	const DateTime now = Clock::now();
	Receipts receipts = readReceipts();
	const auto last = std::find_if(receipts.rbegin(), receipts.rend(),
	                               [&](const Receipt& receipt) { return receipt.order.product == product; });
	if (last == receipts.rend()) {
		receipts.push_back({nextNumber(receipts), {product, product}, now, true});
	} else if (last->paidAt > now) {
		last->paidAt = now; // the clock was set back
	} else {
		return last->paidAt + subscriptionPeriod <= now;
	}
	writeReceipts(receipts);
	return false;
}
