#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/data/Fields.h"
#include "engine/data/Mend.h"
#include "hall/alchemy/AlchemyCraftables.h"

#include <string>

// One thing in a special offer: a resource, a hero, or, where it is no reward, something that alchemists make.
struct SmartFlowReward {
	int amount = 0;
	RewardEnum rewardType = RewardEnum::RareMetal;
	AlchemyCraftables alchemyType = AlchemyCraftables::None;
	std::string extraInfo; // a hero's type id

	void mend() { Mend::counts(amount); }

	FIELDS(SmartFlowReward, amount, rewardType, alchemyType, extraInfo)
};
