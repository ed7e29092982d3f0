/*
 * Turns what Room::add has gathered into a finished stereo recording, measures its loudness and
 * writes it to a file. Room::finish adds the echo, interleaves the two sides, fades the end and
 * then scales the samples in turns, asking Recording::loudness each time how far they still are
 * from the goal.
 */
#include "sounds/Room.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <sndfile.h>
#include <stdexcept>
#include <utility>

using std::numbers::pi;

// The other two take their size from m_left, which must therefore stay declared before them.
Room::Room(double seconds, double fade)
    : m_left(static_cast<std::size_t>(seconds * rate)), m_right(m_left.size()), m_sent(m_left.size()), m_fade(fade) {}

// Eight delays that feed each other, each turn a little quieter and duller.
void Room::echo() {
	// In samples, about 25 to 49 milliseconds. All are prime, so the delays seldom come round
	// together.
	constexpr std::array<int, 8> lengths{1117, 1277, 1423, 1579, 1723, 1873, 2017, 2179};
	constexpr double ring = 1.1; // seconds until it has died away
	constexpr float dullness = 0.35f;
	std::array<std::vector<float>, 8> lines;
	std::array<float, 8> dulled{}, gains{};
	for (std::size_t i = 0; i < 8; ++i) {
		lines[i].resize(lengths[i]);
		// A loss of 60 dB over ring seconds: the shortest delay keeps about 0.85 on each pass, the
		// longest 0.73, so they die away at the same pace.
		gains[i] = static_cast<float>(std::pow(10, -3.0 * lengths[i] / rate / ring));
	}
	for (std::size_t at = 0; at < m_sent.size(); ++at) {
		std::array<float, 8> heard;
		float sum = 0;
		for (std::size_t i = 0; i < 8; ++i) {
			dulled[i] += (1 - dullness) * (lines[i][at % lines[i].size()] - dulled[i]);
			sum += heard[i] = dulled[i] * gains[i];
		}
		// Taking off a quarter of the sum mixes the eight delays without changing their total
		// energy. It needs the complete sum, and the old values read before they are overwritten,
		// hence a second loop.
		for (std::size_t i = 0; i < 8; ++i) lines[i][at % lines[i].size()] = m_sent[at] + heard[i] - sum / 4;
		m_left[at] += heard[0] - heard[2] + heard[4] - heard[6];
		m_right[at] += heard[1] - heard[3] + heard[5] - heard[7];
	}
}

Recording Room::finish(double loudness) {
	// The echo is added onto both sides, so a second call of finish would add it again.
	echo();
	Recording recording;
	recording.samples.reserve(m_left.size() * 2);
	for (std::size_t i = 0; i < m_left.size(); ++i)
		recording.samples.insert(recording.samples.end(), {m_left[i], m_right[i]});
	const auto fade = std::min(recording.samples.size(), static_cast<std::size_t>(m_fade * rate) * 2);
	// Counts back from the last value, which becomes 0.
	for (std::size_t i = 0; i < fade; ++i)
		recording.samples[recording.samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
	// Peaks are bent rather than cut; that takes a little loudness, so it is measured again.
	for (int turn = 0; turn < 3; ++turn) {
		const auto gain = static_cast<float>(std::pow(10, (loudness - recording.loudness()) / 20));
		for (float& sample : recording.samples) {
			// Up to 0.5 a sample stays as it is; beyond, it nears 0.85 without passing it, so 1.0
			// becomes about 0.81.
			constexpr float bend = 0.5f, top = 0.85f;
			sample *= gain;
			if (const float excess = std::abs(sample) - bend; excess > 0)
				sample = std::copysign(bend + (top - bend) * std::tanh(excess / (top - bend)), sample);
		}
	}
	return recording;
}

double Recording::peak() const {
	float peak = 0;
	for (const float sample : samples) peak = std::max(peak, std::abs(sample));
	return peak;
}

namespace {
// A filter of second order, on one channel.
struct Filter {
	double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
	double operator()(double x) {
		const double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
		x2 = std::exchange(x1, x);
		y2 = std::exchange(y1, y);
		return y;
	}
};

// The two filters of ITU-R BS.1770: heads reflect high sounds, and ears hear deep ones less.
Filter headFilter() {
	const double k = std::tan(pi * 1681.974450955533 / rate), q = 0.7071752369554196,
	             high = std::pow(10, 3.999843853973347 / 20);
	const double band = std::pow(high, 0.4996667741545416), a0 = 1 + k / q + k * k;
	return {(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
	        2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

Filter earFilter() {
	const double k = std::tan(pi * 38.13547087602444 / rate), q = 0.5003270373238773, a0 = 1 + k / q + k * k;
	return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}
} // namespace

double Recording::loudness() const {
	std::vector<double> energy(samples.size() / 2);
	for (std::size_t side : {0, 1}) {
		// Filters remember earlier samples, so each side needs fresh ones.
		Filter head = headFilter(), ear = earFilter();
		for (std::size_t i = 0; i < energy.size(); ++i) {
			const double heard = ear(head(samples[2 * i + side]));
			energy[i] += heard * heard;
		}
	}
	// Beyond ten seconds the whole recording is averaged; otherwise a window of 6615 samples, 0.15
	// seconds, slides along and the loudest position counts.
	const std::size_t moment = energy.size() > 10 * rate ? energy.size() : rate * 3 / 20;
	double most = 1e-12, sum = 0;
	for (std::size_t i = 0; i < energy.size(); ++i) {
		sum += energy[i] - (i >= moment ? energy[i - moment] : 0);
		most = std::max(most, sum / static_cast<double>(moment));
	}
	if (moment == energy.size()) most = sum / static_cast<double>(moment);
	return -0.691 + 10 * std::log10(most);
}

void Recording::save(const std::string& file, double quality) const {
	SF_INFO info{.samplerate = rate, .channels = 2, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
	SNDFILE* const out = sf_open(file.c_str(), SFM_WRITE, &info);
	if (!out) throw std::runtime_error("cannot write " + file + ": " + sf_strerror(nullptr));
	// The encoder takes its quality only before the first samples are written.
	sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
	// In portions: the encoder takes a whole tune at once on the stack.
	for (std::size_t at = 0; at < samples.size(); at += 8192)
		sf_write_float(out, samples.data() + at,
		               static_cast<sf_count_t>(std::min<std::size_t>(8192, samples.size() - at)));
	sf_close(out);
}
