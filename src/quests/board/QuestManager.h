#pragma once

#include "engine/base/Event.h"
#include "quests/board/QuestBoardInfo.h"

class QuestType;

// The player's quest board: which quests it offers, and how far the stories are told.
class QuestManager : public Referent {
public:
	Event<int> onQuestTimeDone; // the task's id
	Event<Ref<QuestType>> OnQuestComplete;

	// Empty for an unknown id.
	static Ref<QuestType> getQuestTypeWithID(const std::string& id);

	Ref<QuestBoardInfo> getQuestBoardInfo() const { return m_questBoardInfo.get(); }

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

private:
	template<class Change> void changeWaiting(Change change);

	std::unique_ptr<QuestBoardInfo> m_questBoardInfo;

	FIELDS(QuestManager, m_questBoardInfo, m_currentStoryIndex, m_currentEventStoryIndex, m_currentEventName,
	       m_maxPreferredQuestLevel, m_minPreferredQuestLevel, m_hasManuallyChangedQuestLevel)
};
