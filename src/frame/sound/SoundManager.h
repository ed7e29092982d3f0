#pragma once

#include "engine/sound/Voice.h"
#include "frame/sound/Sound.h"

// Plays the sounds of the game, unless the player has switched them off.
class SoundManager {
public:
	static SoundManager& instance();
	static bool isOn();

	// Plays one of the sound's takes.
	void Play(Ref<Sound> sound);
	// Does nothing while the same sound, started in this way, can still be heard.
	void PlaySolo(Ref<Sound> sound);

private:
	struct Playing {
		Ref<Sound> sound;
		bool isSolo;
		Voice voice;
	};
	void begin(Ref<Sound> sound, bool isSolo);

	std::vector<Playing> m_playing;
};
