#pragma once

#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "story/replay/ReplayBundlePurchaser.h"

// The story book, in three levels: its shelves, the stories of a shelf as a carousel, and the chapters of a story. The
// main story is alone on its shelf, so it skips the carousel.
class CutsceneReplayManager : public Window {
public:
	// The card in the middle of the carousel.
	void OpenEvent();
	void SwitchEvent(bool next);
	// Moves the carousel, or turns the page of the chapters.
	void SwitchPage(bool next);
	// Up one level, and from the shelves back to the hall.
	void ExitButton();
	void ExitReplayScene();

private:
	enum class ReplaySceneState { Groups, Events, Quests };

	void started() override { DisplayGroups(); }
	void showLevel(ReplaySceneState state, const TextId& title);
	void DisplayGroups();
	void SwitchGroup(Ref<EventGroup> group);
	void DisplayEvents();
	void DisplayCards();
	void showPage(int page);
	void PlayDialog(Ref<StoryChapter> chapter);

	Ref<Object> m_eventGroupParent, m_subEventGroupParent, m_questGroupParent;
	Ref<RowList> m_eventGroupCards, m_questCards;
	std::vector<Ref<DialogReplayCard>> m_eventQuestGroupCards; // the story before, the present one and the next
	Ref<ReplayBundlePurchaser> m_replayPurchaser;
	Ref<Object> m_upArrow, m_downArrow; // to the page before, and to the next
	Ref<Label> m_pageText;
	Ref<Label> m_title;
	TextId m_bookTitle;
	Ref<Sound> m_clickSound, m_exitSound;

	ReplaySceneState menuState = ReplaySceneState::Groups;
	Ref<EventGroup> m_currentGroup;
	std::vector<Ref<EventQuestGroup>> m_currentEvents;
	int m_subEventIndex = 0;
	std::vector<Ref<StoryChapter>> m_currentCards; // those that can be played

	FIELDS(CutsceneReplayManager, m_eventGroupParent, m_subEventGroupParent, m_questGroupParent, m_eventGroupCards,
	       m_questCards, m_eventQuestGroupCards, m_replayPurchaser, m_upArrow, m_downArrow, m_pageText, m_title,
	       m_bookTitle, m_clickSound, m_exitSound)
	OPERATIONS(CutsceneReplayManager, OpenEvent, SwitchEvent, SwitchPage, ExitButton, ExitReplayScene)
};
