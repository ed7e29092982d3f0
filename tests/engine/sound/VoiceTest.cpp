/*
 * Checks how voices move on: by a device while one takes samples, and by the clock otherwise. The
 * fixture holds the clock, so progress without wait() proves that a device is at work. Sound goes
 * to SDL's disk driver, either into a file whose samples are counted afterwards, or into a pipe
 * whose reader can be missing, idle or gone. The driver's settings have to be in place before the
 * mixer opens a device.
 */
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
#include <array>
#include <chrono>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <functional>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>
#include <vector>

namespace {
// A sound device that hangs: first as long as nobody opens the other end, then when nobody reads on. It is lost when
// the other end is closed.
class Pipe {
public:
	Pipe() { EXPECT_EQ(mkfifo(path().c_str(), 0600), 0); }
	~Pipe() { close(); }
	std::filesystem::path path() const { return m_folder / "pipe"; }
	// O_NONBLOCK lets the reader open without waiting for a writer, and lets empty() return once
	// nothing is left.
	void open() { m_end = ::open(path().c_str(), O_RDONLY | O_NONBLOCK); }
	void close() {
		// Writing to a pipe without a reader raises SIGPIPE, which would end the whole test
		// program.
		std::signal(SIGPIPE, SIG_IGN);
		::close(std::exchange(m_end, -1));
	}
	void empty() const {
		std::array<char, 65'536> all;
		while (::read(m_end, all.data(), all.size()) > 0) continue;
	}

private:
	const ScratchFolder m_folder;
	int m_end = -1;
};

class VoiceTest : public testing::Test {
protected:
	VoiceTest() { Clock::advance({}); }
	~VoiceTest() override { Clock::release(); }
	static void wait(double seconds) { Clock::advance(TimeSpan::fromSeconds(seconds)); }

	// With the clock at rest, only a device moves voices on.
	bool isHeard() const {
		const Voice voice(m_clip, true);
		for (int i = 0; i < 200 && voice.position() == 0; ++i) SDL_Delay(1);
		return voice.position() > 0;
	}

	// What reaches a device that writes all it hears into a file.
	std::vector<std::int16_t> heard(const std::function<void()>& play) const {
		const ScratchFolder folder;
		const auto file = folder / "heard";
		writeSoundTo(file);
		Mixer::open();
		// With the clock at rest, play() could wait for ever if no device ran yet. The clip used
		// for this is silent, so it adds only zeros to the file.
		waitUntil([this] { return isHeard(); });
		play();
		Mixer::close();

		const std::string bytes = Files::read(file).value();
		std::vector<std::int16_t> samples(bytes.size() / 2);
		std::memcpy(samples.data(), bytes.data(), bytes.size());
		return samples;
	}

	// On ARM, the library that decodes them makes all samples but 0 lower by one.
	static auto countOf(int level, const std::vector<std::int16_t>& samples) {
		return std::ranges::count_if(samples, [level](int sample) { return sample == level || sample == level - 1; });
	}

	static void waitUntil(const std::function<bool()>& condition) {
		const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
		// ASSERT leaves only this function: after a minute the test is marked as failed but goes
		// on.
		for (; !condition(); SDL_Delay(10)) ASSERT_LT(std::chrono::steady_clock::now(), end);
	}

	static void writeSoundTo(const std::filesystem::path& file) {
		setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
		setenv("SDL_DISKAUDIODELAY", "5", 1);
		SDL_SetHint("SDL_AUDIODRIVER", "disk");
	}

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
	// 0.75 + 1.5 = 2.25, which wraps at the clip's 2 seconds to 0.25.
	EXPECT_NEAR(loop.position(), 0.25, 1e-3);

	once.resume();
	// This leads to 1.9 seconds. The next wait would lead to 2.1, so the voice ends and its
	// position stays at 2.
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
		// Runs until the position falls back, so at least one whole round is heard.
		for (float before = 0; loop.position() >= before; SDL_Delay(1)) before = loop.position();
		loop.stop();
		SDL_Delay(50);
	});
	// Twice the speed turns 4410 samples into 2205 on each of two channels, and volume 0.5 turns
	// 8000 into 4000.
	EXPECT_NEAR(countOf(4000, samples), 2 * 2205, 4);
	EXPECT_GT(countOf(8000, samples), 2 * 4410);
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
		// Returns only because a muted voice still runs to its end. The two volumes tell the two
		// plays apart in the samples.
		playToTheEnd(1);
		Mixer::setMuted(false);
		playToTheEnd(0.5f);
	});
	EXPECT_LT(countOf(8000, samples), 10) << "it fades at once";
	EXPECT_GT(countOf(4000, samples), 8820) << "and is back";
}

TEST_F(VoiceTest, FollowsADeviceThatComesHangsAndIsLostAndReturns) {
	// No driver has this name, so the mixer has to do without a device at first.
	SDL_SetHint("SDL_AUDIODRIVER", "none");
	Mixer::open();
	const Voice voice(m_clip, true);
	const auto followsTheClock = [&voice] {
		const float before = voice.position();
		wait(0.1);
		return voice.position() != before;
	};
	EXPECT_FALSE(isHeard());
	EXPECT_TRUE(followsTheClock());

	Pipe pipe;
	writeSoundTo(pipe.path());
	pipe.open();
	const auto isHeardAgain = [this, &pipe] {
		pipe.empty();
		return isHeard();
	};
	waitUntil(isHeardAgain);
	// Nobody empties the pipe now, so it fills up and the device hangs in a write.
	waitUntil([this] { return !isHeard(); });
	pipe.close();
	// Without a reader the write fails, the device is lost and the clock takes over.
	waitUntil(followsTheClock);

	pipe.open();
	waitUntil(isHeardAgain);
	Mixer::close();
}

TEST_F(VoiceTest, NobodyWaitsForADeviceThatHangs) {
	Pipe pipe;
	writeSoundTo(pipe.path());
	const auto start = std::chrono::steady_clock::now();
	Mixer::open();
	// Time for the device to begin opening the pipe, which blocks as long as nobody reads.
	SDL_Delay(100);
	Mixer::close();
	EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
	// Lets the blocked opening go on, so that the second close has something it can finish.
	pipe.open();
	Mixer::close(); // now it does
}

TEST_F(VoiceTest, RefusesWhatIsNoSound) {
	const std::string whole = wav(8000, "");
	// The header alone has 44 bytes, and each shorter beginning of it must throw.
	for (std::size_t size = 0; size < whole.size(); ++size)
		EXPECT_THROW(SoundClip(whole.substr(0, size)), std::runtime_error) << size;
	EXPECT_THROW(SoundClip("OggS" + std::string(100, '\xff')), std::runtime_error);
}
