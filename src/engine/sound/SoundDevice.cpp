#include "engine/sound/SoundDevice.h"

#include "engine/base/Log.h"
#include "engine/sound/Mixer.h"

#include <SDL.h>
#include <alsa/asoundlib.h>
#include <dlfcn.h>
#include <pulse/operation.h>
#include <pulse/simple.h>

#include <string_view>
#include <utility>

// Takes the place of libpulse's own, which ends the program if there is no operation. SDL 2.26 calls it so when a sound
// server goes just after it has answered.
extern "C" void pa_operation_unref(pa_operation* operation) {
	static const auto unref = reinterpret_cast<decltype(&pa_operation_unref)>(dlsym(RTLD_NEXT, "pa_operation_unref"));
	if (operation) unref(operation);
}

namespace {
constexpr const char* server = "pulseaudio"; // PipeWire answers to that name as well

bool isPlayingThrough(std::string_view driver) {
	const char* const current = SDL_GetCurrentAudioDriver();
	return current && current == driver;
}

void keepQuiet(const char*, int, const char*, int, const char*, ...) {}

bool serverAnswers() {
	constexpr pa_sample_spec spec{.format = PA_SAMPLE_S16NE, .rate = Mixer::rate, .channels = 2};
	pa_simple* const stream =
	    pa_simple_new(nullptr, "Tarnwick", PA_STREAM_PLAYBACK, nullptr, "Test", &spec, nullptr, nullptr, nullptr);
	if (stream) pa_simple_free(stream);
	return stream;
}
} // namespace

bool SoundDevice::open() {
	m_device = find();
	if (!m_device && !m_hasToldOfSilence) Log::info("playing in silence: ", SDL_GetError());
	m_hasToldOfSilence = !m_device;
	SDL_PauseAudioDevice(m_device, 0);
	return m_device;
}

// Where SDL 2 is a layer over SDL 3, it plays on into nothing when its server has ended, and only lists a device less.
// Everywhere else that may be one which nobody uses.
bool SoundDevice::isOneLost() {
	static const bool isLayer = dlopen("libSDL3.so.0", RTLD_LAZY | RTLD_NOLOAD);
	if (!isLayer) return false;
	const int count = SDL_GetNumAudioDevices(0);
	return count < std::exchange(m_count, count);
}

// Without a sound server the library takes the sound card for itself, and never hears of a server that comes later.
bool SoundDevice::isRight() {
	if (SDL_GetAudioDeviceStatus(m_device) != SDL_AUDIO_PLAYING || isOneLost()) return false;
	const bool isChosen = SDL_GetHint(SDL_HINT_AUDIODRIVER); // by the player
	return isChosen || !isPlayingThrough("alsa") || !serverAnswers();
}

SDL_AudioDeviceID SoundDevice::find() {
	snd_lib_error_set_handler(keepQuiet); // it would write a page to the terminal each time it finds nothing

	// The library asks for a sound server first. Once there was one, the game waits until it is back: the next choice
	// would take the sound card away from it.
	SDL_AudioQuit();
	if (SDL_AudioInit(m_hasServer ? server : nullptr) != 0) return 0;
	const bool isServer = isPlayingThrough(server);
	// One that has just started doesn't know yet where to play, and would let the game wait for half a minute.
	SDL_AudioSpec spec;
	if (isServer && SDL_GetDefaultAudioInfo(nullptr, &spec, 0) != 0) return 0;

	spec = {.freq = Mixer::rate, .format = AUDIO_S16SYS, .channels = 2, .samples = 2048, .callback = m_play};
	const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &spec, nullptr, 0);
	m_hasServer |= isServer && device;
	m_count = SDL_GetNumAudioDevices(0);
	return device;
}
