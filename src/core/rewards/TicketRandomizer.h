#pragma once

#include "engine/base/Random.h"

#include <vector>

struct Reward;

// Draws one entry of a list by its tickets, the likelier the more it has. The first entry has one ticket more than it
// says: it also comes when there are none at all.
class TicketRandomizer {
public:
	static int SumIntArray(const std::vector<int>& numbers);
	static int Random(const std::vector<int>& tickets);
	// From a source of one's own, for draws that must repeat themselves.
	static int SystemRandom(const std::vector<int>& tickets, SubtractiveRandom& random);

	// One of several rewards by its own weight, without that extra ticket. What the stores have no room for would be
	// lost, so it isn't drawn.
	template<class Entry> static const Entry& pick(const std::vector<Entry>& entries, int Entry::*weight) {
		std::vector<int> tickets;
		for (const Entry& entry : entries) tickets.push_back(hasRoomFor(entry.reward) ? entry.*weight : 0);
		return entries.at(holder(1 + ::Random::shared().range(0, SumIntArray(tickets)), tickets));
	}

	// The entry that holds a ticket, which are counted from 1 on.
	static int holder(int ticket, const std::vector<int>& tickets);

private:
	static bool hasRoomFor(const Reward& reward);
};
