#pragma once

#include "heroes/CatSettings.h"

#include <vector>

class Quest;
class QuestType;

// What a quest is worth in battle: its minutes as the enemies' hit points, what a blow takes off them, and damage as
// minutes again. A boss has a hit point for each minute; all other enemies together stand for the time that is left.
struct BattleTerms {
	BattleTerms() = default;
	BattleTerms(const QuestType& type, const Quest& quest);

	// The hit points of each enemy. They are fought from the last to the first, which is their leader.
	std::vector<float> wave() const;
	// How many enemies the quest's full duration stands for.
	int getTotalEnemies() const;
	// At most; the leader of a short quest has fewer.
	float leaderHP() const;
	float ultimateDamage(CatSettings::Grade grade) const;
	// Hit points, or damage, as the player reads them.
	float shown(float hitPoints) const;

	// The minutes that so much damage is worth, as the player is shown them.
	float getTimeRemoved(float damage) const;
	// What the quest gets: less by the seconds of the fight, which its clock has counted anyway. It may be negative.
	float getBattleResult(float damage, int battleSeconds) const;

	bool isBoss = false;
	float questTimeLeft = 0, questFullDuration = 0; // minutes
	float enemyHPMAX = 0, enemyHPStart = 0;         // the same as hit points
	float enemyMaxHP = 0;                           // of an ordinary enemy, or of the boss
	float catDPS = 0;                               // of one attack of a hero without a trait
	float tapDamage = 0;                            // also of one attack of the avatar

private:
	void initBattle(const QuestType& type, int numberOfCats);
	void initBossBattle(const QuestType& type);
	float durationFactor() const;
};
