#pragma once

#include "quests/QuestType.h"

// A quest that is a chapter of a story. It stays on the board until it is played, can only be started by a party
// that has its skills and its level, and is never lost.
class StoryChapter : public QuestType {
public:
	bool isStory() const override { return true; }
	std::vector<Ref<Skill>> getSkills() const override { return m_skills; }
	Ref<CutsceneDialog> getCutsceneDialog(std::string_view kind) const override;
	bool hasExtraRewards() const override { return false; }

	int orderId = -1;            // its place in the story, from 1 on
	Ref<CutsceneDialog> m_first; // played when the party sets out
	Ref<CutsceneDialog> m_last;  // played when it is claimed
	std::vector<Ref<Skill>> m_skills;

	FIELDS(StoryChapter, orderId, m_first, m_last, m_skills)
};

// A chapter of the main story.
class StoryQuestType : public StoryChapter {
	FIELDS(StoryQuestType)
};

// A chapter of the story that an event tells while it lasts.
class EventStoryQuestType : public StoryChapter {
public:
	bool takesEventBoost() const override { return false; }

	std::string m_eventName;    // the event's kind, or one of its later phases
	int m_day = 0, m_month = 0; // from which it is offered; without one, as soon as the chapter before it is done

	FIELDS(EventStoryQuestType, m_eventName, m_day, m_month)
};
