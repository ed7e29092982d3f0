#pragma once

#include "heroes/definitions/CatType.h"

class ShopItem;

// A hero as the book knows it: at the highest rank that the player ever had, even if it has left since, or else as the
// shadow of what it could become.
struct BookEntry {
	// By the hero without its rank: "knight".
	static BookEntry of(const std::string& baseType);

	// Met, and not yet looked at.
	bool isNew() const;
	// The contract by which this very hero can be hired; empty while it isn't for sale.
	Ref<ShopItem> offer() const;

	Ref<CatType> type;
	bool isCollected = false;
};
