#pragma once

#include "engine/assets/Assets.h"

class TutorialMissionResource;

// How the quest board, its quests and their battles are tuned. Tables by quest level have no use for entry 0, those by
// the quest board's level begin with it.
class QuestSettings : public Asset {
public:
	static const QuestSettings& instance() { return Assets::settings<QuestSettings>(); }

	// Hours between two changes of the board, longer as the garrison grows.
	float QuestResetTime() const;

	std::vector<int> MaxQuestAmount{4, 6, 8, 10, 12};               // unstarted quests, by the board's level
	std::vector<float> QuestResetTimes{3, 3, 3, 4.5f, 5, 6, 9, 15}; // minutes, by the garrison's level
	std::vector<float> battleEnergyCapacity;                        // by the board's level

	// What a quest pays, by its level: once, and for each of its minutes.
	std::vector<int> m_BaseGold{0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50};
	std::vector<int> m_GoldPerMin{0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50};
	std::vector<int> m_BaseExperience{0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50};
	std::vector<int> m_ExpPerMin{0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50};

	float bossBattleChance = 0.01f;
	int bossBattleRequiredLevel = 6; // of the garrison and of the quests that the player prefers

	// Battles with bosses. Their health is counted in minutes of the quest.
	float m_baseCatDamage = 10, m_baseUltDamage = 100;
	float m_commonCatModifier = 1, m_rareCatModifier = 2, m_mythicCatModifier = 3; // of ultimates, by the hero's grade
	float m_playerTapDamage = 10, m_lanceDamage = 5000, m_enemyCounterDamage = 10000;

	// The board doesn't change before this lesson is over.
	Ref<TutorialMissionResource> m_tutorialMissionUnlockingNormalMissions;

	FIELDS(QuestSettings, MaxQuestAmount, QuestResetTimes, battleEnergyCapacity, m_BaseGold, m_GoldPerMin,
	       m_BaseExperience, m_ExpPerMin, bossBattleChance, bossBattleRequiredLevel, m_baseCatDamage, m_baseUltDamage,
	       m_commonCatModifier, m_rareCatModifier, m_mythicCatModifier, m_playerTapDamage, m_lanceDamage,
	       m_enemyCounterDamage, m_tutorialMissionUnlockingNormalMissions)
};
