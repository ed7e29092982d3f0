/*
 * Turns a quest's minutes into hit points, and battle damage back into minutes. The constructor
 * stores the times first, since both init methods compute from them, and then fills in the values
 * for a boss or for ordinary enemies. wave() and getTimeRemoved() must use the same
 * durationFactor(), so that beating a full wave is worth the time that is left.
 */
#include "battle/rules/BattleTerms.h"

#include "quests/QuestSettings.h"
#include "quests/QuestType.h"
#include "quests/tasks/Quest.h"

#include <cmath>

namespace {
// Covers divisions by zero, as with no heroes, no duration or no time left: the result is 0 rather
// than infinity or NaN.
float finiteOrZero(float value) { return std::isfinite(value) ? value : 0; }
} // namespace

BattleTerms::BattleTerms(const QuestType& type, const Quest& quest)
    : isBoss(type.isBoss()), questTimeLeft(std::max(0.f, quest.timeLeft)), questFullDuration(quest.m_duration) {
	isBoss ? initBossBattle(type) : initBattle(type, static_cast<int>(quest.catIds.size()));
}

void BattleTerms::initBattle(const QuestType& type, int numberOfCats) {
	constexpr float weakestEnemy = 1000;
	const auto hitPointsPerMinute = static_cast<float>(type.level * 500);
	enemyHPMAX = questFullDuration * hitPointsPerMinute;
	enemyHPStart = questTimeLeft * hitPointsPerMinute;
	// Each full 10,000 hit points add 500, by integer division. A quest of level 2 and 60 minutes
	// has 60,000, so an enemy gets 1000 + 6 * 500 = 4000.
	enemyMaxHP = weakestEnemy + static_cast<float>(static_cast<int>(enemyHPMAX) / 10'000 * 500);
	catDPS = finiteOrZero(enemyHPMAX / questFullDuration / 60 / static_cast<float>(numberOfCats));
	tapDamage = enemyMaxHP / 90;
}

void BattleTerms::initBossBattle(const QuestType& type) {
	const QuestSettings& settings = QuestSettings::instance();
	enemyHPMAX = enemyMaxHP = type.duration;
	enemyHPStart = questTimeLeft;
	catDPS = settings.m_baseCatDamage;
	tapDamage = settings.m_playerTapDamage;
}

// A minute of a long quest takes more blows.
float BattleTerms::durationFactor() const { return questFullDuration / 151 < 1 ? 1 : questFullDuration / 420 + 1; }

float BattleTerms::leaderHP() const { return isBoss ? enemyMaxHP : 2 * enemyMaxHP; }

std::vector<float> BattleTerms::wave() const {
	if (isBoss) return {enemyHPStart};
	const float total = durationFactor() * enemyHPStart;
	// At level 2 with 30 of 60 minutes left, 30,000 are shared out: 8000 for the leader, 4000 for
	// each of five others, and 2000 for the last. With no time left there is just a leader with 0.
	std::vector<float> enemies{std::min(total, leaderHP())};
	for (float rest = total - leaderHP(); rest > 0; rest -= enemyMaxHP) enemies.push_back(std::min(rest, enemyMaxHP));
	return enemies;
}

int BattleTerms::getTotalEnemies() const {
	if (isBoss) return 1;
	int count = 1;
	for (float rest = durationFactor() * enemyHPMAX - leaderHP(); rest > 0; rest -= enemyMaxHP) ++count;
	return count;
}

float BattleTerms::ultimateDamage(CatSettings::Grade grade) const {
	using enum CatSettings::Grade;
	if (!isBoss) return enemyMaxHP / 8 * (grade == Common ? 0.8f : grade == Rare ? 1 : 1.2f);
	const QuestSettings& settings = QuestSettings::instance();
	return settings.m_baseUltDamage * (grade == Common ? settings.m_commonCatModifier
	                                   : grade == Rare ? settings.m_rareCatModifier
	                                                   : settings.m_mythicCatModifier);
}

float BattleTerms::shown(float hitPoints) const { return isBoss ? hitPoints * QuestType::healthPerMinute : hitPoints; }

float BattleTerms::getTimeRemoved(float damage) const {
	return isBoss ? damage : finiteOrZero(questTimeLeft * (damage / (enemyHPStart * durationFactor())));
}

float BattleTerms::getBattleResult(float damage, int battleSeconds) const {
	return getTimeRemoved(isBoss ? damage : damage - catDPS * static_cast<float>(battleSeconds));
}
