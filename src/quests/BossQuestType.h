#pragma once

#include "quests/QuestType.h"

// A quest against one boss, who is the same whenever the party returns to the fight.
class BossQuestType : public QuestType {
public:
	std::vector<EnemyPrefab> getSpecificEnemies() const override { return {m_boss}; }

private:
	EnemyPrefab m_boss = EnemyPrefab::Boar_Brown;

	FIELDS(BossQuestType, m_boss)
};
