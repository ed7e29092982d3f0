#include "services/store/LocalStore.h"

#include "engine/base/Clock.h"
#include "engine/data/Preferences.h"
#include "services/store/Purse.h"
#include "services/store/StorePrices.h"

#include <algorithm>
#include <utility>

namespace {
constexpr const char* receiptsKey = "storeReceipts";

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
	if (troubles.refuses || !pay(order->product)) return OnRefused(*order);

	Receipts receipts = readReceipts();
	receipts.push_back({nextNumber(receipts), *order, Clock::now()});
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
	std::erase_if(receipts, [number](const Receipt& receipt) { return receipt.number == number; });
	writeReceipts(receipts);
}

bool LocalStore::pay(const std::string& product) {
	const std::optional<int> price = StorePrices::instance().price(product);
	return price && Purse::open().pay(*price);
}

std::optional<LocalStore::Receipt> LocalStore::keptReceipt(const std::string& subscription) const {
	for (const Receipt& receipt : readReceipts()) {
		if (receipt.isConfirmed && receipt.order.product == subscription) return receipt;
	}
	return std::nullopt;
}
