/*
 * Pairs a kind of reward with the number of it to pay.
 */
#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/data/Fields.h"

// Materials that something costs.
struct QuestMaterial {
	RewardEnum m_material = RewardEnum::RareMetal;
	int cost = -1;

	FIELDS(QuestMaterial, m_material, cost)
};
