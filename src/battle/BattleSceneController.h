#pragma once

#include "battle/rules/BattleTerms.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "quests/QuestType.h"

class BattleCat;
class BattleEnemy;
class BattleEnergyDisplay;
class BattleItemsManager;
class BattleLootSpawner;
class BattlePlayerCat;
class Quest;
class SecondTap;

// Runs the battle for the quest that the SceneMessenger holds: sets both sides up, counts the damage, and at the end
// grants the loot and takes the minutes off the quest.
class BattleSceneController : public Component {
public:
	// Leads from the board to the battle for a quest that runs.
	static void join(Ref<Quest> quest);

	// Heroes and the avatar act only meanwhile. It begins when the first enemy's bar has filled.
	bool battlePlaying() const { return m_phase == Phase::Fighting; }
	bool hasEnded() const { return m_phase == Phase::Ended; }
	void actualStartBattle();

	const BattleTerms& terms() const { return m_terms; }
	const std::vector<Ref<BattleCat>>& party() const { return m_party; }
	Ref<BattleEnemy> enemy() const { return m_battleEnemy; }
	const std::string& backgroundName() const { return m_backgroundName; }

	// A tap on the enemy: the player's own, which costs energy, or an arrow of a ballista.
	void playerTap(bool automatic);
	void generateEnergy(int amount);
	void addDamage(float damage) { m_damage += damage; }

	// The ways to end it, beside leaving the scene. The first one counts, and any later one does nothing.
	void playVictory(bool hasWon);
	void retreatButton() { playVictory(false); }
	// Escape, which is soon hit by mistake, asks first while something would go to waste.
	void retreatByKey();

private:
	enum class Phase { Opening, Fighting, Ended };

	void started() override;
	void quitting() override;
	void initQuest(const Quest& quest);
	void initParty(const Quest& quest, int questLevel);
	void loadBackground(QuestType::BattleBackground place);
	void countVisit() const;
	Task battleTimer();

	void fastEndBattle() { endBattle(false); } // without a result to look at, as the scene is left
	void endBattle(bool hasWon);
	// What was won so far, in loot and minutes, becomes the player's with each save, as what it has cost is saved.
	void keepWinnings();
	void grant(const std::vector<Reward>& loot) const;
	float getBattleResult(bool hasWon) const;
	// The whole minutes for which the quest has gone on without the fight, as while the computer slept.
	float minutesMissed() const;
	void ShowResult(bool hasWon);
	bool isSummerBeach() const;
	bool wouldWaste() const;

	Ref<Image> m_background;
	Ref<Object> m_weatherParent, m_storyQMarker;
	Ref<Label> m_questLevel, m_questName;
	Ref<BattleEnemy> m_battleEnemy;
	Ref<BattleItemsManager> m_battleItemsManager;
	Ref<BattleLootSpawner> m_battleLootSpawner;
	Ref<BattleEnergyDisplay> m_battleEnergyDisplay;
	Ref<BattlePlayerCat> m_battlePlayerCat;
	Ref<SecondTap> m_retreatQuestion;
	std::vector<Ref<BattleCat>> m_battleCats; // as many as the largest party
	std::vector<QuestType::BattleBackground> m_randomBackgroundPool;

	Phase m_phase = Phase::Opening;
	BattleTerms m_terms;
	std::vector<Ref<BattleCat>> m_party;
	std::string m_backgroundName;
	double m_damage = 0;  // a float would lose some of each small blow in a long battle
	int m_battleTime = 0; // seconds
	float m_keptMinutes = 0;
	DateTime m_arrival;
	double m_arrivalInGame = 0;

	FIELDS(BattleSceneController, m_background, m_weatherParent, m_storyQMarker, m_questLevel, m_questName,
	       m_battleEnemy, m_battleItemsManager, m_battleLootSpawner, m_battleEnergyDisplay, m_battlePlayerCat,
	       m_battleCats, m_randomBackgroundPool, m_retreatQuestion)
	OPERATIONS(BattleSceneController, retreatButton, retreatByKey)
};
