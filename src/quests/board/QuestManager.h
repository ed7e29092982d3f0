#pragma once

#include "engine/base/Event.h"
#include "quests/board/QuestBoardInfo.h"

class Quest;
class QuestType;
class Skill;

// The player's quests: the board that offers them, the countdown of those that run, and how far the stories are told.
// It knows no screen; the board's panel and its cards follow the events.
class QuestManager : public Referent {
public:
	// A quest, by its type's id, came onto the board, left it for whatever reason, or was started.
	static inline Event<std::string> OnQuestAdded, OnQuestRemoved;
	static inline Event<std::string, Ref<Quest>> OnQuestStarted;
	static inline Event<> OnRewardsChanged;              // of the quests that wait
	static inline Event<> OnTimeUpdated;                 // with each tick: the times left are up to date
	static inline Event<Ref<QuestType>> OnQuestComplete; // claimed, whether won or lost

	// Empty while the slot's quest isn't started.
	static Ref<Quest> getQuest(const QuestSlot& slot);
	// The skills that a quest on the board asks for.
	std::vector<Ref<Skill>> getSkillsWithTypeID(const std::string& typeID);

	Ref<QuestBoardInfo> getQuestBoardInfo();
	// Before the board is shown: mends it, and sees to it that the main story's present chapter is there. From then on
	// every slot has its type, and every started one its quest and a whole party.
	void prepareBoard();
	// For a lesson that needs a certain quest.
	void createQuestWithID(const std::string& id);

	// Stories.

	// Empty once the main story is told.
	Ref<QuestType> getCurrentStoryQuest() const;
	void startStoryQuest();
	// After a chapter was won: the story moves on, and its next chapter comes onto the board. The caller saves.
	void incrementStoryIndex(Ref<QuestType> won);
	void startNextQuest(Ref<QuestType> won);
	// Jumps to a chapter, which comes with the next prepareBoard.
	void SetStoryIndex(int index);

	// A quest's start and end. QuestPlan tells of the first, TaskManager of the second, the claim of the third.

	void QuestStarted(int id, const std::string& typeID);
	void TaskFinished(int id);
	void questComplete(Ref<QuestType> type) { OnQuestComplete(type); }

	// Time.

	// Updates the time with each tick, until the scene changes.
	void regUpdateQuestTimer();
	void unRegUpdateQuestTimer();
	// Counts down the running quests, and changes the board when that is due.
	void updateQuestTime();
	// Whether the board has the story and changes on time, which it doesn't during the lessons.
	static bool isRefreshUnlocked();
	// Minutes until the next party is back; -1 when none is on its way. Waiting ends no quest with a boss.
	float getQuestWithLowestTime();
	// Has the desktop tell of that return.
	void scheduleNotification();

	// Quests that wait on the board bring more, or less, from now on: by a boost or a hero of the season, by the
	// doubling subscription, by VIP days and levels. Each saves.
	void addEventRewards();
	void addDoubleGoldExpBuff();
	void updateVIPModifiers();

	int m_currentStoryIndex = 1;
	int m_currentEventStoryIndex = -1;
	std::string m_currentEventName;
	int m_maxPreferredQuestLevel = 1;
	int m_minPreferredQuestLevel = 1;
	bool m_hasManuallyChangedQuestLevel = false;

	// Only while the game runs.
	bool m_stopStartedQuests = false;    // a lesson holds the clock
	bool fastQuestDurationCheat = false; // running quests end with the next tick

private:
	void mend();
	std::vector<Ref<Quest>> runningQuests();
	template<class Change> void changeWaiting(Change change);

	std::unique_ptr<QuestBoardInfo> m_questBoardInfo;

	FIELDS(QuestManager, m_questBoardInfo, m_currentStoryIndex, m_currentEventStoryIndex, m_currentEventName,
	       m_maxPreferredQuestLevel, m_minPreferredQuestLevel, m_hasManuallyChangedQuestLevel)
};
