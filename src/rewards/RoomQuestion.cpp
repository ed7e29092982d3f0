#include "rewards/RoomQuestion.h"

#include "core/Player.h"

#include <map>

LISTED(RoomQuestion)

bool RoomQuestion::mayTake(const std::vector<Reward>& gifts) {
	std::map<RewardEnum, int> amounts;
	for (const Reward& gift : gifts) {
		if (GarrsionData::counts(gift.Type)) amounts[gift.Type] += static_cast<int>(gift.getFullAmount());
	}
	std::string subject;
	bool fits = true;
	for (const auto& [kind, amount] : amounts) {
		subject += joined(kind, ' ', amount, '\n');
		fits &= amount == 0 || amount <= Player::instance().garrison.room(kind);
	}
	if (!fits) return confirms(subject);
	disarm();
	return true;
}
