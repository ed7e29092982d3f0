#pragma once

#include "frame/screens/Window.h"

class QuestSlot;
class QuestType;

// Shows the story's next chapter after the last dialog of the one before. Every claim ends here, with or without a
// chapter, and goes on to the garrison's new level if there is one.
class NextStoryQuestPopup : public Window {
public:
	// A chapter was won, and its dialog is about to play.
	void addQuest(Ref<QuestType> won) { m_previousQuest = won; }
	// The dialog is over, and so is the box of a hero that it promised.
	static void StaticShow();

	void Hide() override;

	// With the chapter that was shown; empty at the end of a story.
	static inline Event<Ref<QuestSlot>> onNewStoryComplete;

private:
	void showNextChapter();
	void setQuest(QuestSlot& slot);

	Ref<Object> m_previewParent, m_preview;
	Ref<QuestType> m_previousQuest; // until the next chapter is shown
	Ref<QuestSlot> m_quest;

	FIELDS(NextStoryQuestPopup, m_previewParent)
};

// Lets the dialog player's template call StaticShow.
class StoryGoesOn : public Component {
public:
	void Show() { NextStoryQuestPopup::StaticShow(); }

	FIELDS(StoryGoesOn)
	OPERATIONS(StoryGoesOn, Show)
};
