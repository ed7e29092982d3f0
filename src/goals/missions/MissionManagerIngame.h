#pragma once

#include "battle/EnemyPrefab.h"
#include "core/garrison/Guild.h"
#include "engine/scene/Component.h"
#include "goals/missions/MissionManager.h"

class AlchemyFormula;
class CatType;
class QuestType;

// Keeps the three slots of a MissionManager filled, and turns what happens in the game into their progress. Three of
// its kind outlive the scenes side by side: the normal one, the tutorial's and the event pass's.
class MissionManagerIngame : public Component {
public:
	static constexpr int slotCount = 3;

	// The controller whose missions the menu shows: the tutorial's while that runs, else the normal one.
	static MissionManagerIngame& instance();
	static MissionManagerIngame& normalInstance();

	// Takes up the record of the present player. During the tutorial the normal controller waits for its end.
	virtual void PlayerLoadedCallback();
	// Also listens to what goes on in the main hall, until the scene changes.
	void addGameSceneListeners();
	static void addHallListenersOfAll();
	void removeGameSceneListeners() { listenToHall(false); }

	virtual const MissionBase* getMissionBase(int id) const;
	const std::vector<std::unique_ptr<Mission>>& getCurrentMissions() const { return manager->m_currentMissions; }
	bool destroyMission(int id, bool skip) { return manager->destroyMission(id, skip); }
	// Fills the free slots.
	virtual void addMissions() { instance().addMissionsInternal(); }

	Ref<MissionManager> manager;
	// A count has left this mission complete.
	Event<int> onMissionComplete;

protected:
	// A derived controller enters itself in place of the normal one.
	void created() override;
	// Listens, fills the slots, and brings their missions up to date.
	void init();
	virtual void addMissionsInternal();
	virtual void initMissions();
	// A mission to reach some level begins at the level that the player has.
	void initMissionValues(const MissionBase& mi);
	virtual void MissionCompleteCallback(int id, bool isComplete);
	void addStaticListeners() { listenToGame(true); }
	void removeStaticListeners() { listenToGame(false); }

	static inline Ref<MissionManagerIngame> _instance, _tutorialInstance, _specialInstance;

private:
	bool hasNormalMissionsAvailable() const;
	int missionCount() const { return static_cast<int>(getCurrentMissions().size()); }
	void addRepeatingMissions(int currentCount);
	const MissionBase* drawRepeatingMission() const;
	bool isGiven(const MissionBase& definition) const;

	// What counts, and for which missions: MissionListeners.cpp
	using Qualifies = std::function<bool(const MissionBase&)>;
	void listenToGame(bool listens);
	void listenToHall(bool listens);
	template<class Source, class Listener> void listen(bool listens, Source& source, Listener listener);
	void count(MissionType kind, const Qualifies& qualifies, int amount = 1);
	void countUpgrade(MissionBase::UpgradeType type);
	void refreshLevels(MissionBase::UpgradeType type, std::string_view extra);

	void onCurrencyEventListener(RewardEnum rew, int diffAmount);
	void onQuestListener(Ref<QuestType> quest);
	void onGarrisonLevelupEventListener();
	void onUpgradeEventListener(MissionBase::UpgradeType type);
	void onUpgradeFarmingEventListener(RewardEnum rew);
	void OnRepLevelUpListener(Guild guild);
	void OnCatEvolveListener();
	void onGetCatListener(Ref<CatType> ct);
	void onAlchemyClaimedListener(const AlchemyFormula& craft);
	void onBattleItemUsedListener(AlchemyCraftables craftableType);
	void onBuffUsedListener(AlchemyCraftables craftableType);
	void enemyDeadListener(EnemyPrefab id, const std::string& battleBackground);
	void ActionDoneListener(const std::string& actionStr);

	FIELDS(MissionManagerIngame)
};
