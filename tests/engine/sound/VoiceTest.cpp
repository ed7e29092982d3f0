#include "engine/sound/Voice.h"

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Samples.h"
#include "engine/sound/SoundClip.h"
#include "tests/ScratchFolder.h"
#include "tests/engine/sound/Wav.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>
#include <functional>
#include <unistd.h>
#include <vector>

namespace {
class VoiceTest : public testing::Test {
protected:
	VoiceTest() { Clock::advance({}); }
	~VoiceTest() override { Clock::release(); }
	static void wait(double seconds) { Clock::advance(TimeSpan::fromSeconds(seconds)); }

	// What reaches a device that writes all it hears into a file.
	static std::vector<std::int16_t> heard(const std::function<void()>& play) {
		const ScratchFolder folder;
		const auto file = folder / "heard";
		setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
		setenv("SDL_DISKAUDIODELAY", "1", 1);
		SDL_SetHint("SDL_AUDIODRIVER", "disk");
		Clock::release();
		Mixer::open();
		play();
		Mixer::close();
		SDL_QuitSubSystem(SDL_INIT_AUDIO); // or the next test would write to the folder that is gone

		const std::string bytes = Files::read(file).value();
		std::vector<std::int16_t> samples(bytes.size() / 2);
		std::memcpy(samples.data(), bytes.data(), bytes.size());
		return samples;
	}

	static constexpr SDL_AudioDeviceID firstDevice = 2;
	const SoundClip m_clip{wav(8000, steady(0, 16'000))}; // two seconds
};
} // namespace

TEST_F(VoiceTest, KeepsTimeInSilence) {
	EXPECT_FLOAT_EQ(m_clip.length(), 2);
	Voice once(m_clip), loop(m_clip, true, 1, 1.5f);
	wait(0.5);
	EXPECT_NEAR(once.position(), 0.5, 1e-3);
	EXPECT_NEAR(loop.position(), 0.75, 1e-3);

	once.pause();
	wait(1);
	EXPECT_FALSE(once.isPlaying());
	EXPECT_NEAR(once.position(), 0.5, 1e-3);
	EXPECT_NEAR(loop.position(), 0.25, 1e-3);

	once.resume();
	wait(1.4);
	EXPECT_TRUE(once.isPlaying());
	wait(0.2);
	EXPECT_FALSE(once.isPlaying());
	EXPECT_FLOAT_EQ(once.position(), 2);
	EXPECT_TRUE(loop.isPlaying());

	loop.stop();
	EXPECT_FALSE(loop.isPlaying());
	EXPECT_EQ(loop.position(), 0);
}

TEST_F(VoiceTest, IsHeardOnTheDevice) {
	const SoundClip clip(wav(44'100, steady(8000, 4410)));
	const auto samples = heard([&clip] {
		Voice fast(clip, false, 0.5f, 2);
		while (fast.isPlaying()) SDL_Delay(1);
		Voice loop(clip, true);
		for (float before = 0; loop.position() >= before; SDL_Delay(1)) before = loop.position();
		loop.stop();
		SDL_Delay(50);
	});
	EXPECT_NEAR(std::ranges::count(samples, 4000), 2 * 2205, 4);
	EXPECT_GT(std::ranges::count(samples, 8000), 2 * 4410);
	const auto last = std::ranges::find_if(samples.rbegin(), samples.rend(), [](int sample) { return sample != 0; });
	EXPECT_LT(*last, 100) << "it stopped with a click";
}

TEST_F(VoiceTest, NoEndIsLostAtOtherRates) {
	for (const int rate : {8000, 22'050, 48'000})
		EXPECT_EQ(decoded(wav(rate, steady(0, rate))).size(), 2 * Mixer::rate) << rate;
}

TEST_F(VoiceTest, PlaysOnUnheardWhileTheMixerIsMuted) {
	const SoundClip clip(wav(44'100, steady(8000, 8820)));
	const auto playToTheEnd = [&clip](float volume) {
		Voice voice(clip, false, volume);
		while (voice.isPlaying()) SDL_Delay(1);
	};
	const auto samples = heard([&playToTheEnd] {
		Mixer::setMuted(true);
		playToTheEnd(1);
		Mixer::setMuted(false);
		playToTheEnd(0.5f);
	});
	EXPECT_LT(std::ranges::count(samples, 8000), 10) << "it fades at once";
	EXPECT_GT(std::ranges::count(samples, 4000), 8820) << "and is back";
}

TEST_F(VoiceTest, FollowsADeviceThatComesAndGoes) {
	const auto isOpen = [] { return SDL_GetAudioDeviceStatus(firstDevice) == SDL_AUDIO_PLAYING; };
	SDL_SetHint("SDL_AUDIODRIVER", "none");
	Mixer::open();
	EXPECT_FALSE(isOpen());
	Voice voice(m_clip, true);
	SDL_Event event{.adevice = {.type = SDL_AUDIODEVICEADDED, .timestamp = 0, .which = 0, .iscapture = 1}};
	SDL_SetHint("SDL_AUDIODRIVER", "dummy");
	Mixer::take(event);
	EXPECT_FALSE(isOpen()) << "a microphone is none";
	event.adevice.iscapture = 0;
	Mixer::take(event);
	EXPECT_TRUE(isOpen());

	SDL_SetHint("SDL_AUDIODRIVER", "none");
	event.adevice.type = SDL_AUDIODEVICEREMOVED;
	Mixer::take(event);
	EXPECT_TRUE(isOpen()) << "another one has gone";
	event.adevice.which = firstDevice;
	Mixer::take(event);
	EXPECT_FALSE(isOpen());
	wait(0.1);
	EXPECT_TRUE(voice.isPlaying());

	SDL_SetHint("SDL_AUDIODRIVER", "disk");
	setenv("SDL_DISKAUDIOFILE", "/no such folder/sound", 1);
	event.adevice.type = SDL_AUDIODEVICEADDED;
	Mixer::take(event);
	EXPECT_FALSE(isOpen());
	EXPECT_FALSE(SDL_HasEvent(SDL_AUDIODEVICEADDED)) << "a device that can't be opened isn't tried without end";
	unsetenv("SDL_DISKAUDIOFILE");
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// It asks for sound on a thread of its own, right when the mixer looks for what is to be heard.
TEST_F(VoiceTest, ADeviceThatReturnsDoesNotFreezeTheGame) {
	alarm(60);
	for (int times = 0; times < 50; ++times) {
		SDL_Event event{.adevice = {.type = SDL_AUDIODEVICEREMOVED, .timestamp = 0, .which = firstDevice}};
		SDL_SetHint("SDL_AUDIODRIVER", "none");
		Mixer::take(event);
		const SoundClip next(wav(8000, steady(0, 800)));
		const Voice voice(next, true);
		event.adevice = {.type = SDL_AUDIODEVICEADDED};
		SDL_SetHint("SDL_AUDIODRIVER", "dummy");
		Mixer::take(event);
	}
	Mixer::close();
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	alarm(0);
}

TEST_F(VoiceTest, RefusesWhatIsNoSound) {
	const std::string whole = wav(8000, "");
	for (std::size_t size = 0; size < whole.size(); ++size)
		EXPECT_THROW(SoundClip(whole.substr(0, size)), std::runtime_error) << size;
	EXPECT_THROW(SoundClip("OggS" + std::string(100, '\xff')), std::runtime_error);
}
