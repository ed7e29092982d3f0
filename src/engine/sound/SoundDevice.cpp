#include "engine/sound/SoundDevice.h"

#include "engine/base/Log.h"
#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <alsa/asoundlib.h>

#include <string_view>

namespace {
void keepQuiet(const char*, int, const char*, int, const char*, ...) {}
} // namespace

bool SoundDevice::open() {
	m_device = find();
	if (!m_device && !m_hasToldOfSilence) Log::info("playing in silence: ", SDL_GetError());
	m_hasToldOfSilence = !m_device;
	SDL_PauseAudioDevice(m_device, 0);
	return m_device;
}

SDL_AudioDeviceID SoundDevice::find() {
	snd_lib_error_set_handler(keepQuiet); // it would write a page to the terminal each time it finds nothing

	// The library asks for a sound server first. Once there was one, the game waits until it is back: the next choice
	// would take the sound card away from it.
	const char* const server = SDL_GetAudioDriver(0);
	SDL_AudioQuit();
	if (SDL_AudioInit(m_hasServer ? server : nullptr) != 0) return 0;
	const bool isServer = SDL_GetCurrentAudioDriver() == std::string_view(server);
	// One that has just started doesn't know yet where to play, and would let the game wait for half a minute.
	SDL_AudioSpec spec;
	if (isServer && SDL_GetDefaultAudioInfo(nullptr, &spec, 0) != 0) return 0;

	spec = {.freq = Mixer::rate, .format = AUDIO_S16SYS, .channels = 2, .samples = 2048, .callback = m_play};
	const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &spec, nullptr, 0);
	m_hasServer |= isServer && device;
	return device;
}
