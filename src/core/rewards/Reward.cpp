#include "core/rewards/Reward.h"

#include "core/rewards/RewardManager.h"

Reward::Reward(const QuestType& quest, RewardEnum type) : Type(type) {
	if (type == RewardEnum::Gold) amount = static_cast<float>(RewardManager::CalcGold(quest));
	if (type == RewardEnum::Experience) amount = static_cast<float>(RewardManager::CalcExperience(quest));
}

Reward Reward::copy() const {
	Reward copy = *this;
	copy.available = true;
	return copy;
}
