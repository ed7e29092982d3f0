#pragma once

#include "battle/EnemyPrefab.h"
#include "core/rewards/Reward.h"
#include "engine/assets/Asset.h"
#include "quests/BattleType.h"
#include "quests/QuestMaterial.h"

#include <vector>

class CutsceneDialog;
class Skill;
class Template;

// A quest as authors write it; its asset's name is its id.
class QuestType : public Asset {
public:
	CLASS_ENUM(BattleBackground, RANDOM, Forest, PineForest, Cave, BattleCamp, Savanna, Snow, Beach, Town, FallForest,
	           COUNT)
	CLASS_ENUM(BattleEnemyPool, RANDOM, All, Boars, Bears, Bats, Frogs, Rats, Armor, COUNT)

	static constexpr int highestLevel = 10, largestParty = 3;
	// A boss's health is its quest's minutes. The player reads it in points, as most blows take off less than a minute.
	static constexpr float healthPerMinute = 100;

	const std::string& getID() const { return name(); }
	// Its name in the player's language.
	const std::string& title() const;
	bool isBoss() const { return battleType == BattleType::Boss; }
	// Whom its battle ends with, the leader first. The enemy pool gives the others.
	const std::vector<EnemyPrefab>& getSpecificEnemies() const { return m_specificEnemyIDs; }

	// What only a chapter of a story has. The kinds of dialog are "first" and "last".
	virtual bool isStory() const { return false; }
	virtual std::vector<Ref<Skill>> getSkills() const { return {}; }
	virtual Ref<CutsceneDialog> getCutsceneDialog(std::string_view /*kind*/) const { return {}; }

	// Whether chance adds to its rewards. Stories and guilds bring just what they promise.
	virtual bool hasExtraRewards() const { return true; }
	// Whether boosts of an event make it bring more.
	virtual bool takesEventBoost() const { return true; }

	void read(std::string_view content) override;

	std::string typeName;  // id in the sheet Quests; the quest's own id unless the author names another
	int level = 1;         // from 1 to the highest
	int slots = 1;         // heroes in the party
	int skillAmount = 2;   // skills that it asks for
	int m_BasePercent = 0; // of success
	float duration = 60;   // minutes
	int bonsuGold = 0;     // on top of what its level and length pay
	int bonusExp = 0;
	std::vector<QuestMaterial> m_materialCost;
	std::vector<Reward> Rewards;
	BattleBackground battleBackground = BattleBackground::RANDOM;
	BattleEnemyPool enemyPool = BattleEnemyPool::RANDOM;
	BattleType battleType = BattleType::Normal;
	Ref<Template> m_cardTemplate; // its card on the board

private:
	std::vector<EnemyPrefab> m_specificEnemyIDs;

	FIELDS(QuestType, typeName, level, slots, skillAmount, m_BasePercent, duration, bonsuGold, bonusExp, m_materialCost,
	       Rewards, battleBackground, enemyPool, m_specificEnemyIDs, battleType, m_cardTemplate)
};
