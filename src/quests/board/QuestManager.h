#pragma once

#include "engine/base/Event.h"
#include "quests/board/QuestBoardInfo.h"

class QuestType;

// The player's quest board: which quests it offers, and how far the stories are told.
class QuestManager : public Referent {
public:
	Event<int> onQuestTimeDone; // the task's id
	Event<Ref<QuestType>> OnQuestComplete;

	int m_currentStoryIndex = 1;
	int m_currentEventStoryIndex = -1;
	std::string m_currentEventName;
	int m_maxPreferredQuestLevel = 1;
	int m_minPreferredQuestLevel = 1;
	bool m_hasManuallyChangedQuestLevel = false;

private:
	std::unique_ptr<QuestBoardInfo> m_questBoardInfo;

	FIELDS(QuestManager, m_questBoardInfo, m_currentStoryIndex, m_currentEventStoryIndex, m_currentEventName,
	       m_maxPreferredQuestLevel, m_minPreferredQuestLevel, m_hasManuallyChangedQuestLevel)
};
