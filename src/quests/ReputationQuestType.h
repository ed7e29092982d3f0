#pragma once

#include "core/garrison/Guild.h"
#include "quests/QuestType.h"

// A quest for one of the guilds, which pays in its tokens.
class ReputationQuestType : public QuestType {
public:
	bool hasExtraRewards() const override { return false; }

	Guild m_guild = Guild::NONE;

	FIELDS(ReputationQuestType, m_guild)
};
