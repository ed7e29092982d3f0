/*
 * Keeps one task running that plays song after song. The start methods choose a list, NextSong
 * draws a name from it, and PlaySongs waits for the present song to end before it sets the next
 * clip. The list stays chosen while music is off, so StartMusic can pick up from the right one.
 */
#include "frame/sound/MusicController.h"

#include "core/Player.h"
#include "engine/base/Random.h"

LISTED(MusicController)

void MusicController::startMainMusic() {
	Log::info("MusicController Starting Main Music");
	PlayFrom(m_songList);
}

void MusicController::startBattleMusic() {
	Log::info("MusicController Starting Battle Music");
	PlayFrom(m_battleSongList);
}

void MusicController::startMiniGameMusic() {
	Log::info("MusicController Starting Mini-game Music");
	PlayFrom(m_minigameSongList);
}

void MusicController::startStoryMusic() {
	Log::info("MusicController Starting Story Music");
	PlayFrom(m_storySongList);
}

void MusicController::PlayFrom(const std::vector<std::string>& songs) {
	m_currentSongs = &songs;
	Player::instance().MusicOn ? StartMusic() : StopMusic();
}

void MusicController::StartMusic() {
	object()->setActive(true);
	// Without this the new task would first wait for the old song to end.
	m_audioSource->stop();
	PlaySpecificSong(NextSong());
}

void MusicController::PlaySpecificSong(const std::string& name) {
	// Only one task may feed the source, so the earlier one ends here.
	if (m_playing) m_playing->stop();
	if (!name.empty()) m_playing = start(PlaySongs(name));
}

std::string MusicController::NextSong() {
	// The exchange gives false only on the first call, so m_firstSong comes once, whatever list is
	// chosen.
	if (!std::exchange(m_hasPlayedFirstSong, true)) return m_firstSong;
	// The lists are told apart by address: songs of the season replace m_songList only, not those
	// of battles, mini-games or stories.
	const bool isSeasonal = m_currentSongs == &m_songList && !m_seasonSongs.empty();
	std::vector<std::string> songs = isSeasonal ? m_seasonSongs : *m_currentSongs;
	// At the title, only its own song has arrived yet.
	std::erase_if(songs, [](const std::string& song) { return !Assets::has<SoundClip>(song); });
	// An empty name ends the loop in PlaySongs.
	return songs.empty() ? "" : Random::shared().pick(songs);
}

Task MusicController::PlaySongs(std::string name) {
	for (; !name.empty(); name = NextSong()) {
		co_await until([this] { return IsSongOver(); });
		m_audioSource->setClip(Assets::find<SoundClip>(name));
		if (!m_audioSource->clip()) co_return;
		m_audioSource->play();
	}
}

// A song's last moment is only its echo. One that has ended unseen, while a scene was loading, is over as well.
bool MusicController::IsSongOver() const {
	// Keeps the task waiting during a pause, whatever the source reports, so no new song starts
	// then.
	if (m_paused) return false;
	// A song of 200 seconds counts as over from second 198. The clip is only read while something
	// plays.
	return !m_audioSource->isPlaying() || m_audioSource->position() >= 0.99f * m_audioSource->clip()->length();
}

void MusicController::PauseMusic() {
	m_paused = true;
	m_audioSource->pause();
}

void MusicController::UnPauseMusic() {
	m_paused = false;
	m_audioSource->resume();
}
