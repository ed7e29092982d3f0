#pragma once

#include "engine/scene/Persistent.h"
#include "engine/sound/SoundSource.h"

// Plays music from scene to scene: one song after the other, drawn from those that suit the place. Each run of the game
// begins with the same one.
class MusicController : public Persistent<MusicController> {
public:
	// Each ends the song that plays and begins another.
	void startMainMusic();
	void startBattleMusic();
	void startMiniGameMusic();
	void startStoryMusic();
	void PlaySpecificSong(const std::string& name);

	// In place of the hall's usual songs, from the next one on; none brings those back.
	void setSeasonSongs(std::vector<std::string> songs) { m_seasonSongs = std::move(songs); }

	// For as long as an advert is shown.
	void PauseMusic();
	void UnPauseMusic();

	// When the player switches music off and on again.
	void StopMusic() { object()->setActive(false); }
	void StartMusic();

private:
	void PlayFrom(const std::vector<std::string>& songs);
	Task PlaySongs(std::string name);
	std::string NextSong();
	bool IsSongOver() const;

	Ref<SoundSource> m_audioSource;
	std::string m_firstSong;
	std::vector<std::string> m_songList, m_battleSongList, m_minigameSongList, m_storySongList; // names of clips

	std::vector<std::string> m_seasonSongs;
	const std::vector<std::string>* m_currentSongs = &m_songList;
	Ref<RunningTask> m_playing;
	bool m_paused = false;
	bool m_hasPlayedFirstSong = false;

	FIELDS(MusicController, m_audioSource, m_firstSong, m_songList, m_battleSongList, m_minigameSongList,
	       m_storySongList)
};
