#include "rewards/RoomQuestion.h"

#include "core/Player.h"

#include <map>

LISTED(RoomQuestion)

namespace {
std::map<RewardEnum, int> amountsOf(const std::vector<Reward>& gifts) {
	std::map<RewardEnum, int> amounts;
	for (const Reward& gift : gifts) {
		if (GarrsionData::counts(gift.Type)) amounts[gift.Type] += static_cast<int>(gift.getFullAmount());
	}
	return amounts;
}
} // namespace

bool RoomQuestion::fits(const std::vector<Reward>& gifts) {
	return std::ranges::all_of(amountsOf(gifts), [](const auto& gift) {
		return gift.second == 0 || gift.second <= Player::instance().garrison.room(gift.first);
	});
}

bool RoomQuestion::mayTake(const std::vector<Reward>& gifts) {
	if (fits(gifts)) {
		disarm();
		return true;
	}
	std::string subject;
	for (const auto& [kind, amount] : amountsOf(gifts)) subject += joined(kind, ' ', amount, '\n');
	return confirms(subject);
}
