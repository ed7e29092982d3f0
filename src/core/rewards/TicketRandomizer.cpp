/*
 * Draws a number and adds up the tickets from the front until the sum reaches it; the position
 * where that happens is the result.
 */
#include "core/rewards/TicketRandomizer.h"

#include "core/Player.h"
#include "core/rewards/Reward.h"

#include <numeric>

int TicketRandomizer::SumIntArray(const std::vector<int>& numbers) {
	return std::accumulate(numbers.begin(), numbers.end(), 0);
}

int TicketRandomizer::Random(const std::vector<int>& tickets) {
	return holder(::Random::shared().range(0, SumIntArray(tickets) + 1), tickets);
}

int TicketRandomizer::SystemRandom(const std::vector<int>& tickets, SubtractiveRandom& random) {
	return holder(random.range(0, SumIntArray(tickets) + 1), tickets);
}

int TicketRandomizer::holder(int ticket, const std::vector<int>& tickets) {
	int counted = 0;
	for (std::size_t entry = 0; entry < tickets.size(); ++entry) {
		counted += tickets[entry];
		// With tickets {2, 3}, the numbers 0 to 2 give entry 0, and 3 to 5 give entry 1.
		if (ticket <= counted) return static_cast<int>(entry);
	}
	// An empty list ends here too, so the index may name no entry.
	return 0;
}

bool TicketRandomizer::hasRoomFor(const Reward& reward) { return Player::instance().garrison.hasRoomFor({reward}); }
