#pragma once

#include <SDL_audio.h>

// The device on which the computer plays sound. Everything here takes as long as a sound server lets it, which may be
// for ever: so it runs on a thread for which nobody waits.
class SoundDevice {
public:
	// From then on the device asks this function for what to play, on a thread of its own.
	explicit SoundDevice(SDL_AudioCallback play) : m_play(play) {}
	~SoundDevice() { SDL_AudioQuit(); }
	SoundDevice(const SoundDevice&) = delete;
	SoundDevice& operator=(const SoundDevice&) = delete;

	// Begins anew with what the computer has now. False where that is nothing.
	bool open();
	// Until it is unplugged, or its server ends, or there is a better one.
	bool isRight();

private:
	SDL_AudioDeviceID find();
	bool isOneLost();

	const SDL_AudioCallback m_play;
	SDL_AudioDeviceID m_device = 0; // none
	int m_count = 0;                // of the devices that there are
	bool m_hasServer = false;
	bool m_hasToldOfSilence = false;
};
