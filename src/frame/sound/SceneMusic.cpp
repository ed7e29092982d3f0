/*
 * Turns the place set for the scene into one of MusicController's start calls; which song is
 * played is decided there.
 */
#include "frame/sound/SceneMusic.h"

#include "frame/sound/MusicController.h"

LISTED(SceneMusic)

void SceneMusic::started() {
	MusicController& music = MusicController::instance();
	switch (m_place) {
	case Place::Hall:
		return music.startMainMusic();
	case Place::Battle:
		return music.startBattleMusic();
	case Place::Minigame:
		return music.startMiniGameMusic();
	case Place::Story:
		return music.startStoryMusic();
	}
}
