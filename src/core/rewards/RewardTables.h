#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/data/Fields.h"

#include <string>

// The rows of the tables from which rewards are drawn, as authors write them. Tickets are weights.

// One of the things that a quest may bring on top of its own rewards.
struct RewardInfo {
	RewardEnum m_enum = RewardEnum::NONE;
	int tickets = 0;
	int amount = 0;       // before the quest's level counts
	std::string subEvent; // the part of a season that must have begun

	FIELDS(RewardInfo, m_enum, tickets, amount, subEvent)
};

// The ember of a weekday.
struct SoulInfo {
	CLASS_ENUM(DayEnum, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday, Sunday)

	DayEnum m_day = DayEnum::Monday;
	RewardEnum m_soulType = RewardEnum::SoulRed;
	int m_amount = 0;

	FIELDS(SoulInfo, m_day, m_soulType, m_amount)
};

struct CatTicketChance {
	RewardEnum type = RewardEnum::CatTicketCommon;
	int tickets = 0;

	FIELDS(CatTicketChance, type, tickets)
};

// Its place in the list is the place at which rewards of the kind are shown.
struct RewardOrder {
	RewardEnum m_type = RewardEnum::NONE;

	FIELDS(RewardOrder, m_type)
};

struct RewardCapPerDay {
	RewardEnum m_type = RewardEnum::NONE;
	int m_cap = 0;

	FIELDS(RewardCapPerDay, m_type, m_cap)
};
