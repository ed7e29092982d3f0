/*
 * Feeds the dialog player one dialog after another. The player's completion event calls
 * PlayNextInPlaylist, which picks the next dialog, updates the controls and starts it, until the
 * chapters run out and the window is closed.
 */
#include "story/replay/DialogPlaylist.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "story/dialog/DialogControl.h"

LISTED(DialogPlaylist)

void DialogPlaylist::Play(std::vector<Ref<StoryChapter>> chapters, int first) {
	const Ref<DialogControl> player = lazy<DialogControl>().get();
	DialogPlaylist& playlist = *player->object()->findBelow<DialogPlaylist>();
	const Action<> playNext(&playlist, &DialogPlaylist::PlayNextInPlaylist);
	// Registered once only; a second entry would move the list on twice for each finished dialog.
	if (!player->onDialogComplete.has(playNext)) player->onDialogComplete.add(playNext);
	playlist.m_chapters = std::move(chapters);
	playlist.m_currentDialogIndex = 2 * first;
	playNext();
}

void DialogPlaylist::PlayNextInPlaylist() {
	Ref<CutsceneDialog> dialog;
	// Dialogs that a chapter lacks are passed over. Index 4 is the first dialog of chapter 2 and
	// index 5 its last.
	for (; !dialog; ++m_currentDialogIndex) {
		m_playingChapter = m_currentDialogIndex / 2;
		if (m_playingChapter >= chapterCount()) return ExitDialogPlaylist();
		const StoryChapter& chapter = *m_chapters[m_playingChapter];
		dialog = m_currentDialogIndex % 2 == 0 ? chapter.m_first : chapter.m_last;
	}
	showPlace();
	if (ZevrinEventManager::isCurrentEvent("Rezaroveze")) ++Player::instance().stats().events.mythicStoryReading;

	const Ref<DialogControl> player = lazy<DialogControl>().get();
	player->Show();
	// The index has already moved on, so it is 1 only when the list's very first dialog plays,
	// which needs no transition. The transition starts before PlayDialog so that the dialog waits
	// for it.
	if (m_currentDialogIndex > 1) player->start(player->PlayTransition());
	player->PlayDialog(dialog, true, true);
}

void DialogPlaylist::showPlace() {
	m_playlistOrderText->setText(chapterCount() > 1 ? joined(m_playingChapter + 1, " / ", chapterCount()) : "");
	m_currentlyPlayingText->setText(joined('\'', m_chapters[m_playingChapter]->title(), '\''));
	m_previousButton->setActive(m_playingChapter > 0);
	m_skipButton->setActive(m_playingChapter < chapterCount() - 1);
}

void DialogPlaylist::NextInPlaylist(bool next) {
	// Set before the dialog is finished, since its completion plays whatever this index names.
	// Going back from chapter 3 gives 4; from chapter 0 it stays 0.
	m_currentDialogIndex = 2 * std::max(0, m_playingChapter + (next ? 1 : -1));
	lazy<DialogControl>()->FinishDialog(false);
}

void DialogPlaylist::ExitDialogPlaylist() { lazy<DialogControl>()->FinishDialog(true); }
