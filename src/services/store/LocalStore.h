#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Fields.h"

#include <optional>

// Stands where a phone has its store, and takes pocket money from the Purse in place of real money. It asks the player,
// writes a receipt, and keeps that open until the game confirms that the goods are given. Receipts and the purse lie in
// the StoreAccount, so a payment and its receipt are saved together, and so are a confirmation and the goods. Whoever
// changes them sees to that save.
class LocalStore {
public:
	struct Order {
		std::string product;
		std::string item; // the game's own name for what it sells as that product

		FIELDS(Order, product, item)
	};
	struct Receipt {
		int number = 0;
		Order order;
		DateTime paidAt;
		// Older games kept the receipts of what was given, to know how long a subscription runs, and whether it is to
		// end then.
		bool isConfirmed = false;
		bool isLast = false;

		FIELDS(Receipt, number, order, paidAt, isConfirmed, isLast)
	};
	// What a real store may do, for tests.
	struct Troubles {
		bool isDown = false, refuses = false, hangs = false, answersTwice = false;
	};

	static LocalStore& instance();
	bool isAvailable() const { return !troubles.isDown; }

	// One question at a time; whoever shows it answers with accept or cancel.
	void ask(Order order);
	void accept();
	void cancel();
	Event<Order> OnAsking;
	Event<> OnPaid, OnCancelled;
	Event<Order> OnRefused;

	std::vector<Receipt> openReceipts() const;
	void confirm(int number);

	// Takes the price from the purse. Without a question, that is for another week of a subscription. False when the
	// purse holds too little.
	bool pay(const std::string& product);
	// What an older game kept of a subscription.
	std::optional<Receipt> keptReceipt(const std::string& subscription) const;

	Troubles troubles;

private:
	std::optional<Order> m_asked;
};
