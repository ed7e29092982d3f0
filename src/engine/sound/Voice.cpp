/*
 * Steers a sound through a Sounding that the voice shares with the mixer. The constructor hands it
 * over; from then on each method takes Mixer::hold() before it reads or writes there, and does
 * nothing, or answers with false or 0, when the voice is empty.
 */
#include "engine/sound/Voice.h"

#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/Sounding.h"

#include <cmath>

namespace {
// How much the gain changes with each sample. The whole change is heard as immediate, but without a click.
float stepFor(float change) {
	constexpr float seconds = 0.005f;
	// A change from 0 to 1 at 48000 samples a second would be spread over 240 samples, a step of
	// 1/240.
	return std::abs(change) / (seconds * Mixer::rate);
}
} // namespace

Voice::Voice(const SoundClip& clip, bool loop, float volume, float pitch)
    : m_sounding(std::make_shared<Sounding>(Sounding{clip.m_recording, loop, volume, pitch})) {
	Mixer::start(m_sounding);
}

Voice& Voice::operator=(Voice&& other) noexcept {
	// The old sounding must be told to stop before it is let go, as the mixer plays it without its
	// voice.
	stop();
	m_sounding = std::move(other.m_sounding);
	return *this;
}

void Voice::stop() {
	if (!m_sounding) return;
	const auto lock = Mixer::hold();
	m_sounding->stopped = true;
	m_sounding->gainStep = stepFor(m_sounding->gain);
}

void Voice::pause() {
	if (!m_sounding) return;
	const auto lock = Mixer::hold();
	m_sounding->paused = true;
	m_sounding->gainStep = stepFor(m_sounding->gain);
}

void Voice::resume() {
	if (!m_sounding) return;
	const auto lock = Mixer::hold();
	m_sounding->paused = false;
	m_sounding->gainStep = stepFor(m_sounding->volume);
}

bool Voice::isPlaying() const {
	if (!m_sounding) return false;
	const auto lock = Mixer::hold();
	return !m_sounding->ended && !m_sounding->stopped && !m_sounding->paused;
}

float Voice::position() const {
	if (!m_sounding) return 0;
	const auto lock = Mixer::hold();
	return m_sounding->stopped ? 0 : static_cast<float>(m_sounding->position / Mixer::rate);
}

void Voice::setVolume(float volume) {
	if (!m_sounding) return;
	const auto lock = Mixer::hold();
	// Reckoned from the gain reached so far, not from the former volume, so a change in the middle
	// of another takes just as long.
	m_sounding->gainStep = stepFor(volume - m_sounding->gain);
	m_sounding->volume = volume;
}

void Voice::setPitch(float pitch) {
	if (!m_sounding) return;
	const auto lock = Mixer::hold();
	m_sounding->pitch = pitch;
}
