#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Fields.h"

#include <optional>

// Stands where a phone has its store, and charges nothing. It asks the player, writes a receipt, and keeps that open
// until the game confirms that the goods are given. Receipts lie among the preferences, so a confirmation and the saved
// game with its goods reach the disk together.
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
		bool isConfirmed = false;

		FIELDS(Receipt, number, order, paidAt, isConfirmed)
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
	// A subscription runs for a week from its last receipt. One that came with a garrison from another machine has none,
	// and gets a week from the first time it is asked about; so does one whose receipt is from the future.
	bool hasLapsed(const std::string& product);

	Troubles troubles;

private:
	std::optional<Order> m_asked;
};
