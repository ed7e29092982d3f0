#pragma once

#include "engine/interface/Label.h"
#include "quests/StoryQuestType.h"

// The controls of the dialog player during a replay. It plays the first and the last dialog of chapter after chapter.
class DialogPlaylist : public Component {
public:
	static void Play(std::vector<Ref<StoryChapter>> chapters, int first);

	// To the beginning of the next chapter, or of the one before.
	void NextInPlaylist(bool next);
	void ExitDialogPlaylist();

private:
	void PlayNextInPlaylist();
	void showPlace();
	int chapterCount() const { return static_cast<int>(m_chapters.size()); }

	Ref<Label> m_playlistOrderText, m_currentlyPlayingText;
	Ref<Object> m_previousButton, m_skipButton;

	std::vector<Ref<StoryChapter>> m_chapters;
	int m_currentDialogIndex = 0; // the next one to be played, of two for each chapter
	int m_playingChapter = 0;

	FIELDS(DialogPlaylist, m_playlistOrderText, m_currentlyPlayingText, m_previousButton, m_skipButton)
	OPERATIONS(DialogPlaylist, NextInPlaylist, ExitDialogPlaylist)
};
