#include "engine/sound/Mixer.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/Sounding.h"

#include <algorithm>
#include <cmath>
#include <condition_variable>
#include <future>
#include <span>
#include <thread>
#include <utility>

namespace {
// The mutex guards the rest: the device plays on a thread of its own, and clips are decoded on others. The device keeps
// itself locked while it waits for the mutex, so who holds the mutex never calls the device.
struct Desk {
	std::mutex mutex;
	std::vector<std::shared_ptr<Sounding>> soundings;
	std::vector<std::future<void>> decoders;
	std::vector<float> mixed; // only the device's thread touches it
	bool muted = false;
	float level = 1;        // of all voices together, as last heard
	double playedUntil = 0; // how far voices have come, by the clock

	std::condition_variable changed;
	bool isOpen = false;   // a device is wanted
	bool isKept = false;   // the thread that looks after it runs
	bool isHeard = false;  // the device plays the voices; else they play in silence
	bool hasAsked = false; // the device has asked for more since someone looked
};

// Never destroyed: the device may play on while the program ends.
Desk& desk() {
	static Desk& desk = *new Desk;
	return desk;
}

void advance(Sounding& sounding, double pairs) {
	const double end = sounding.samples ? static_cast<double>(sounding.samples->size() / 2)
	                                    : static_cast<double>(sounding.recording->length) * Mixer::rate;
	sounding.position += pairs;
	if (sounding.position < end) return;
	sounding.ended = !sounding.loop || end == 0;
	sounding.position = sounding.ended ? end : std::fmod(sounding.position, end);
}

void play(Sounding& sounding, std::span<float> mixed) {
	if (!sounding.samples) return;
	const Samples& samples = *sounding.samples;
	advance(sounding, 0); // the decoded clip may be shorter than it said
	for (std::size_t i = 0; i < mixed.size() && !sounding.ended; i += 2) {
		const bool silenced = sounding.paused || sounding.stopped;
		const float wanted = silenced ? 0 : sounding.volume;
		sounding.gain += std::clamp(wanted - sounding.gain, -sounding.gainStep, sounding.gainStep);
		if (silenced && sounding.gain == 0) return;

		const double whole = std::floor(sounding.position);
		const auto part = static_cast<float>(sounding.position - whole);
		const std::size_t pair = static_cast<std::size_t>(whole) * 2;
		const std::size_t next = pair + 2 < samples.size() ? pair + 2 : sounding.loop ? 0 : pair;
		for (const std::size_t side : {0, 1})
			mixed[i + side] += sounding.gain * std::lerp(samples[pair + side], samples[next + side], part);
		advance(sounding, sounding.pitch);
	}
}

// Bends what many sounds together would drive over the top.
std::int16_t limited(float sample) {
	constexpr float top = 32'767, bend = 0.75f * top;
	const float excess = std::abs(sample) - bend;
	if (excess <= 0) return static_cast<std::int16_t>(sample);
	return static_cast<std::int16_t>(std::copysign(bend + (top - bend) * std::tanh(excess / (top - bend)), sample));
}

void fillDevice(void*, Uint8* stream, int bytes) {
	std::vector<float>& mixed = desk().mixed;
	mixed.assign(static_cast<std::size_t>(bytes) / sizeof(std::int16_t), 0);
	float before, after;
	{
		const std::lock_guard lock(desk().mutex);
		desk().hasAsked = true;
		if (desk().isHeard) {
			desk().playedUntil = Clock::secondsSinceLaunch();
			for (const auto& sounding : desk().soundings) play(*sounding, mixed);
		}
		after = desk().muted ? 0 : 1;
		before = std::exchange(desk().level, after);
	}
	for (std::size_t i = 0; i < mixed.size(); ++i)
		mixed[i] *= std::lerp(before, after, static_cast<float>(i) / static_cast<float>(mixed.size()));
	std::ranges::transform(mixed, reinterpret_cast<std::int16_t*>(stream), limited);
}

void playInSilence() {
	if (desk().isHeard) return;
	const double now = Clock::secondsSinceLaunch();
	const double passed = std::max(0.0, now - std::exchange(desk().playedUntil, now));
	for (const auto& sounding : desk().soundings)
		if (!sounding->paused && !sounding->stopped && !sounding->ended)
			advance(*sounding, passed * Mixer::rate * sounding->pitch);
}

std::shared_ptr<const Samples> samplesOf(const Recording& recording) {
	try {
		return std::make_shared<Samples>(decoded(recording.file));
	} catch (const std::exception& error) {
		Log::error("cannot decode a sound: ", error.what());
		return std::make_shared<Samples>();
	}
}

void decode(const std::shared_ptr<Recording>& recording) {
	constexpr float longest = 10; // seconds that are worth keeping in memory
	const auto samples = samplesOf(*recording);
	const std::lock_guard lock(desk().mutex);
	recording->decoding = false;
	recording->samples = samples;
	if (recording->length <= longest) recording->kept = samples;
	for (const auto& sounding : desk().soundings)
		if (sounding->recording == recording) sounding->samples = samples;
}

void findSamples(Sounding& sounding) {
	Recording& recording = *sounding.recording;
	sounding.samples = recording.samples.lock();
	if (sounding.samples || recording.decoding) return;
	recording.decoding = true;
	std::erase_if(desk().decoders,
	              [](const auto& job) { return job.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
	desk().decoders.push_back(std::async(std::launch::async, decode, sounding.recording));
}

bool isOver(const std::shared_ptr<Sounding>& sounding) {
	return sounding->ended || (sounding->stopped && (sounding->gain == 0 || !desk().isHeard));
}

void setHeard(bool isHeard) {
	const std::lock_guard lock(desk().mutex);
	playInSilence();
	desk().isHeard = isHeard && desk().isOpen;
	if (!desk().isHeard) return;
	for (const auto& sounding : desk().soundings) findSamples(*sounding);
}

bool hasAsked() {
	const std::lock_guard lock(desk().mutex);
	return std::exchange(desk().hasAsked, false);
}

// Whether the mixer is still open then.
bool staysOpen(std::chrono::seconds time) {
	std::unique_lock lock(desk().mutex);
	return !desk().changed.wait_for(lock, time, [] { return !desk().isOpen; });
}

// A server that hangs, and a device that the system has lost without telling, ask for nothing more. Then voices go on
// in silence first: whatever is asked of such a device may wait for it.
void playOnDevice() {
	SoundDevice device(fillDevice);
	do {
		if (hasAsked() && device.isRight()) continue;
		setHeard(false);
		setHeard(device.open());
	} while (staysOpen(std::chrono::seconds(2)));
	setHeard(false);
}

// Runs on a thread of its own.
void keepDevice() {
	std::unique_lock lock(desk().mutex);
	while (desk().isOpen) {
		lock.unlock();
		playOnDevice();
		lock.lock();
	}
	desk().isKept = false;
	desk().changed.notify_all();
}
} // namespace

void Mixer::open() {
	const std::lock_guard lock(desk().mutex);
	desk().isOpen = true;
	if (!std::exchange(desk().isKept, true)) std::thread(keepDevice).detach();
}

void Mixer::close() {
	constexpr std::chrono::milliseconds patience(500);
	{
		std::unique_lock lock(desk().mutex);
		desk().isOpen = false;
		desk().changed.notify_all();
		desk().changed.wait_for(lock, patience, [] { return !desk().isKept; });
	}
	desk().decoders.clear(); // waits for them
}

void Mixer::setMuted(bool muted) {
	const auto lock = hold();
	desk().muted = muted;
}

void Mixer::start(std::shared_ptr<Sounding> sounding) {
	const auto lock = hold();
	std::erase_if(desk().soundings, isOver);
	if (desk().isHeard) findSamples(*sounding);
	desk().soundings.push_back(std::move(sounding));
}

std::unique_lock<std::mutex> Mixer::hold() {
	std::unique_lock lock(desk().mutex);
	playInSilence();
	return lock;
}
