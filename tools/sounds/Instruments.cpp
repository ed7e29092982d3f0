/*
 * Computes the instruments' samples and adds them to a Room one by one, each at a position counted
 * from the note's start time. Struck things are sums of dying tones, blown ones a single
 * oscillator carried through a whole line, and rushes, breath and knocks are noise sent through a
 * moving or fixed band. The functions named after instruments just fill in the numbers that the
 * two play methods read. Phases, filters and noise live inside one call, so notes do not disturb
 * each other.
 */
#include "sounds/Instruments.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <numbers>

using std::numbers::pi;

namespace {
std::ptrdiff_t sampleAt(double seconds) { return std::lround(seconds * rate); }

// A pure tone that turns a little further with each sample.
class Turning {
public:
	// Multiplying by a fixed complex step turns the tone and shrinks it at once, without a sine
	// for each sample. After ring seconds the shrinking has reached e to the power of -6.9, about
	// a thousandth. A ring of 0 means a steady tone and also avoids dividing by zero.
	Turning(double frequency, double ring = 0)
	    : m_step(std::polar(ring > 0 ? std::exp(-6.9 / (ring * rate)) : 1.0, 2 * pi * frequency / rate)) {}
	float operator()() { return static_cast<float>((m_place *= m_step).imag()); }

private:
	std::complex<double> m_place = 1, m_step;
};

double smooth(double part) {
	part = std::clamp(part, 0.0, 1.0);
	return part * part * (3 - 2 * part);
}
} // namespace

double frequency(double pitch) { return 440 * std::exp2((pitch - 69) / 12); }

float Noise::operator()() {
	// The unsigned state wraps around at 32 bits, which the language defines, so a seed gives the
	// same row everywhere. The low eight bits, the least random in such a generator, are dropped,
	// and the 24 that are left fit a float exactly: 0 becomes -1, and the largest value stays just
	// below 1.
	m_state = m_state * 1664525 + 1013904223;
	return static_cast<float>(m_state >> 8) / (1 << 23) - 1;
}

float Band::operator()(float sample, double frequency, double width) {
	// The cap holds the step at about 0.93. The filter feeds back into itself, and with too large
	// a step it would grow instead of settling.
	const auto step = static_cast<float>(2 * std::sin(pi * std::min(frequency, rate / 6.5) / rate));
	// The order matters: the band is worked out from the low part just updated, not from the last
	// sample's. Multiplying by the width at the end evens out the peak, which is higher the
	// narrower the band is.
	m_low += step * m_band;
	m_band += step * (sample - m_low - static_cast<float>(width) * m_band);
	return m_band * static_cast<float>(width);
}

void Ringing::play(Room& room, const Tone& tone, const Place& place) const {
	const std::ptrdiff_t start = sampleAt(tone.time);
	const double root = frequency(tone.pitch), octaves = (tone.pitch - 60) / 12;
	// Each octave above middle C multiplies the ring by shorter, and each one below divides by it:
	// a harp with 2.8 and 0.7 rings 1.96 seconds at pitch 72 and 4 at pitch 48.
	const double whole = ring * std::pow(shorter, octaves);
	const double end = damped ? tone.length : 1e9;
	std::vector<float> sound;
	// At force 1 each mode keeps its full level. At force 0.5 a mode at four times the root is
	// halved like the rest and then multiplied by 0.5 to the power of 0.7, about 0.62.
	for (const Mode& mode : modes) {
		if (root * mode.ratio > 16'000) continue;
		// A soft touch wakes the high modes less.
		const auto level = static_cast<float>(0.5 * tone.force * mode.level *
		                                      std::pow(tone.force, 0.35 * std::log2(std::max(mode.ratio, 1.0))));
		const double seconds = whole * mode.ring;
		Turning turning(root * mode.ratio, seconds);
		// A damped note gets 0.08 seconds beyond its length, the time the fade below needs;
		// without them it would break off with a click. Undamped notes have an end of 1e9, so
		// their own ring decides.
		const auto count = static_cast<std::size_t>(sampleAt(std::min(seconds, end + 0.08)));
		if (sound.size() < count) sound.resize(count);
		for (std::size_t i = 0; i < count; ++i) sound[i] += turning() * level;
	}
	for (std::size_t i = 0; i < sound.size(); ++i) {
		const double time = static_cast<double>(i) / rate;
		const double shape = std::min(1.0, time / 0.0015) * (time > end ? 1 - smooth((time - end) / 0.08) : 1);
		room.add(start + static_cast<std::ptrdiff_t>(i), sound[i] * static_cast<float>(shape), place);
	}
	if (knock == 0) return;
	Noise noise(static_cast<std::uint32_t>(start) + 7);
	Band band;
	for (std::ptrdiff_t i = 0; i < rate / 25; ++i) {
		const double shape =
		    std::min(1.0, static_cast<double>(i) / 30) * std::exp(-static_cast<double>(i) / (rate * 0.006));
		room.add(start + i, band(noise(), knockAt, 0.7) * static_cast<float>(knock * tone.force * tone.force * shape),
		         place);
	}
}

namespace {
// A string plucked at a point of its length sounds all overtones but those that rest there.
std::vector<Ringing::Mode> string(int count, double pluckedAt, double softness, double dying) {
	std::vector<Ringing::Mode> modes;
	// Stiffness pulls the overtones slightly sharp: the 20th lies at about 20.2 times the root.
	// Plucking at 0.3 silences the 10th, as the sine of 3 pi is 0. With a dying of 0.3 the 11th
	// rings a quarter as long as the first.
	for (int n = 1; n <= count; ++n)
		modes.push_back({n * std::sqrt(1 + 0.00005 * n * n),
		                 std::abs(std::sin(n * pi * pluckedAt)) / std::pow(n, softness), 1 / (1 + dying * (n - 1))});
	return modes;
}
} // namespace

Ringing harp() { return {string(20, 0.37, 1.15, 0.3), 2.8, 0.7, 0.08, 1600}; }
Ringing guitar() { return {string(26, 0.19, 0.95, 0.28), 2.2, 0.72, 0.14, 900}; }
Ringing bass() { return {string(12, 0.3, 1.3, 0.4), 1.3, 0.8, 0.1, 500, true}; }
Ringing marimba() { return {{{1, 1, 1}, {3.93, 0.3, 0.35}, {9.4, 0.12, 0.14}}, 1.2, 0.65, 0.35, 1400}; }
Ringing kalimba() {
	return {{{1, 1, 1}, {2, 0.08, 0.7}, {3, 0.05, 0.5}, {5.6, 0.18, 0.2}, {9.1, 0.08, 0.1}}, 1.7, 0.68, 0.25, 2600};
}
Ringing celesta() { return {{{1, 1, 1}, {2, 0.12, 0.7}, {4, 0.2, 0.35}, {8.1, 0.05, 0.15}}, 2.2, 0.7, 0.1, 4000}; }
Ringing pizzicato() { return {string(16, 0.22, 1.05, 0.5), 0.55, 0.75, 0.16, 700}; }
Ringing ukulele() { return {string(14, 0.3, 1.1, 0.4), 1, 0.72, 0.12, 1300}; }
Ringing zither() { return {string(24, 0.09, 0.9, 0.2), 2.6, 0.72, 0.12, 2600}; }
Ringing handbell() { return {{{1, 1, 1}, {2, 0.1, 0.7}, {3, 0.35, 0.5}, {5.4, 0.08, 0.2}}, 3, 0.7, 0.05, 3000}; }
Ringing woodblock() { return {{{1, 1, 1}, {1.52, 0.5, 0.8}, {2.7, 0.3, 0.5}}, 0.16, 0.7, 0.5, 2400}; }

void Blown::play(Room& room, const std::vector<Tone>& line, const Place& place) const {
	if (line.empty()) return;
	Noise noise(
	    static_cast<std::uint32_t>(line.front().time * 1000 + line.front().pitch)); // no two players breathe alike
	Band band;
	// These outlive the single note, so a slurred one goes on from the pitch, loudness and phase
	// where the last one stopped. Resetting the phase or the level at each note would click.
	double phase = 0, other = 0, pitch = line.front().pitch, level = 0, held = 0, wave = 0;
	const auto reed = [&](double phase) {
		double sound = std::sin(2 * pi * phase);
		for (std::size_t k = 0; k < overtones.size(); ++k)
			sound += overtones[k] * std::sqrt(level) * std::sin(2 * pi * phase * static_cast<double>(k + 2));
		return sound;
	};
	for (std::size_t n = 0; n < line.size(); ++n) {
		const Tone& tone = line[n];
		// A gap of less than 20 milliseconds still counts as slurred. Such a note glides from the
		// old pitch and is parted by a short drop in breath; others start 0.3 half tones flat and
		// slide up.
		const bool slurred = n > 0 && line[n - 1].time + line[n - 1].length > tone.time - 0.02;
		const double next = n + 1 < line.size() ? line[n + 1].time : 1e9;
		if (!slurred) pitch = tone.pitch - 0.3;
		held = 0;
		// A note fades for up to 0.4 seconds after its length but has to stop where the next
		// begins, or both would add their sound to the same samples.
		const std::ptrdiff_t start = sampleAt(tone.time), end = sampleAt(std::min(next, tone.time + tone.length + 0.4));
		for (std::ptrdiff_t i = start; i < end; ++i) {
			held += 1.0 / rate;
			wave += 2 * pi * 5.1 / rate;
			const double swell = smooth((held - 0.22) / 0.4);
			const bool tongued = slurred && held < 0.025; // which parts the notes
			const double aim = tongued || held > tone.length ? 0 : tone.force * (1 + 0.05 * swell * std::sin(wave));
			level += (aim - level) / (rate * (aim > level ? attack / 2.5 : 0.05));
			pitch += (tone.pitch - pitch) / (rate * 0.012);
			phase += frequency(pitch + vibrato * swell * std::sin(wave)) / rate;
			// The phase can drop back to 0 unheard because the overtones are whole multiples of
			// it. This keeps it small and precise over a long line.
			phase -= std::floor(phase);
			double sound = reed(phase);
			if (beside != 0) {
				other += frequency(pitch + beside) / rate;
				other -= std::floor(other);
				sound = 0.7 * (sound + reed(other));
			}
			const double air = breath * (1 + 2 * std::exp(-held / 0.03)) * band(noise(), frequency(pitch) * 3, 1.2);
			room.add(i, static_cast<float>(0.4 * level * (sound + 6 * air)), place);
		}
	}
}

Blown flute() { return {{0.5, 0.3, 0.14, 0.09, 0.05, 0.03}, 0.03, 0.05, 0.16}; }
Blown ocarina() { return {{0.16, 0.2, 0.05, 0.04}, 0.035, 0.04, 0.12}; }
Blown clarinet() { return {{0.05, 0.5, 0.04, 0.25, 0.03, 0.13, 0.02, 0.06}, 0.02, 0.05, 0.08}; }
Blown oboe() { return {{0.8, 0.65, 0.4, 0.25, 0.16, 0.1, 0.06}, 0.015, 0.05, 0.18}; }
// The 0.1 is the second reed's distance: at 440 hertz it sounds near 442.5, and the two beat about
// two and a half times a second.
Blown squeezebox() { return {{0.55, 0.45, 0.28, 0.24, 0.13, 0.12, 0.06}, 0.01, 0.06, 0.04, 0.1}; }

void playStrings(Room& room, const Tone& tone, const Place& place) {
	const double swell = std::min(0.6, tone.length / 2), fade = 0.7;
	std::vector<float> sound(static_cast<std::size_t>(sampleAt(tone.length + fade)));
	for (const double detuned : {-0.05, 0.0, 0.06}) {
		std::ranges::fill(sound, 0.f);
		for (int n = 1; n <= 12; ++n) {
			Turning turning(frequency(tone.pitch + detuned) * n);
			const auto level = static_cast<float>(0.06 * tone.force / std::pow(n, 1.25));
			for (float& sample : sound) sample += turning() * level;
		}
		// The detuned voices also sit apart, 0.4 to one side and 0.48 to the other, with the true
		// one between them.
		const Place seat{place.side + static_cast<float>(detuned * 8), place.level, place.echo};
		for (std::size_t i = 0; i < sound.size(); ++i) {
			const double time = static_cast<double>(i) / rate;
			const double shape = smooth(time / swell) * (1 - smooth((time - tone.length) / fade));
			room.add(sampleAt(tone.time) + static_cast<std::ptrdiff_t>(i), sound[i] * static_cast<float>(shape), seat);
		}
	}
}

void playDrum(Room& room, const Tone& tone, const Place& place) {
	Noise noise(5);
	Band band;
	double phase = 0;
	for (std::ptrdiff_t i = 0; i < rate / 2; ++i) {
		const double time = static_cast<double>(i) / rate;
		// The pitch starts nine half tones high and falls back within a few hundredths of a
		// second. This phase is not wrapped, since the skin's other tones are not whole multiples
		// of it and would jump.
		phase += frequency(tone.pitch + 9 * std::exp(-time / 0.03)) / rate;
		// Small speakers swallow the lowest tone of the skin, so the others carry the drum there.
		const double skin = std::sin(2 * pi * phase) * std::exp(-time / 0.11) +
		                    0.45 * std::sin(2 * pi * 1.59 * phase) * std::exp(-time / 0.075) +
		                    0.35 * std::sin(2 * pi * 2.3 * phase) * std::exp(-time / 0.05) +
		                    0.2 * std::sin(2 * pi * 3.6 * phase) * std::exp(-time / 0.03);
		const double slap = band(noise(), 500, 0.8) * std::exp(-time / 0.012) * 0.5;
		room.add(sampleAt(tone.time) + i, static_cast<float>(tone.force * std::min(1.0, time / 0.002) * (skin + slap)),
		         place);
	}
}

void playShaker(Room& room, const Tone& tone, const Place& place) {
	Noise noise(static_cast<std::uint32_t>(sampleAt(tone.time)));
	Band band;
	for (std::ptrdiff_t i = 0; i < rate / 10; ++i) {
		const double time = static_cast<double>(i) / rate;
		const double shape = smooth(time / 0.018) * std::exp(-std::max(0.0, time - 0.018) / 0.016);
		room.add(sampleAt(tone.time) + i, band(noise(), 5200, 1.1) * static_cast<float>(tone.force * shape), place);
	}
}

void playWoodblock(Room& room, const Tone& tone, const Place& place) { woodblock().play(room, tone, place); }

void playSleighBells(Room& room, const Tone& tone, const Place& place) {
	const Ringing bells{{{1, 1, 1}, {1.19, 0.8, 0.9}, {1.41, 0.9, 0.8}, {1.78, 0.5, 0.7}}, 1.6, 0.6};
	bells.play(room, tone, place);
}

void playMeow(Room& room, const Tone& tone, double rise, const Place& place) {
	// The mouth opens and closes: each shape lets three bands of the voice through.
	struct Mouth {
		double at, loud;
		std::array<double, 3> bands;
	};
	// The shapes have to be in order of time, from 0 to 1. The search below stops without a bounds
	// check because part stays under 1, the place of the last shape.
	constexpr Mouth mouths[] = {{0, 0, {320, 1100, 2500}},      {0.1, 0.25, {330, 1500, 2700}},
	                            {0.24, 0.8, {520, 2350, 3300}}, {0.5, 1, {1050, 1900, 3200}},
	                            {0.78, 0.6, {750, 1250, 2900}}, {1, 0, {420, 850, 2600}}};
	constexpr int overtones = 24;
	std::array<double, overtones> levels{};
	Noise noise(static_cast<std::uint32_t>(tone.pitch * 10));
	Band breath;
	double phase = 0, tremble = 0;
	const std::ptrdiff_t count = sampleAt(tone.length);
	for (std::ptrdiff_t i = 0; i < count; ++i) {
		const double part = static_cast<double>(i) / static_cast<double>(count);
		tremble += (noise() * 0.9 - tremble) / 900;
		const double arch = std::sin(pi * std::pow(part, 0.75));
		const double voice = frequency(tone.pitch + rise * arch - 3 * part + 12 * tremble);
		phase += voice / rate;
		phase -= std::floor(phase);

		const Mouth* next = mouths + 1;
		while (next->at < part) ++next;
		const Mouth& from = next[-1];
		const double t = smooth((part - from.at) / (next->at - from.at)), loud = std::lerp(from.loud, next->loud, t);
		// The levels move slowly, so working them out each 64th sample saves most of the cost.
		// Sample 0 is one of those, so they are set before their first use.
		if (i % 64 == 0) {
			for (int k = 0; k < overtones; ++k) {
				double heard = 0.015;
				for (std::size_t band = 0; band < 3; ++band) {
					const double off =
					    (voice * (k + 1) - std::lerp(from.bands[band], next->bands[band], t)) / (90 + 70.0 * band);
					heard += std::array{1.0, 0.6, 0.35}[band] / std::sqrt(1 + off * off);
				}
				levels[k] = voice * (k + 1) < 14'000 ? heard / std::pow(k + 1, 0.55) : 0;
			}
		}
		double sound = 0.25 * breath(noise(), 2600, 1.2);
		for (int k = 0; k < overtones; ++k) sound += levels[k] * std::sin(2 * pi * phase * (k + 1));
		room.add(sampleAt(tone.time) + i, static_cast<float>(0.3 * tone.force * loud * sound), place);
	}
}

void playRush(Room& room, const Tone& tone, double fromFrequency, double toFrequency, double width,
              const Place& place) {
	Noise noise(static_cast<std::uint32_t>(tone.pitch));
	Band band;
	const std::ptrdiff_t count = sampleAt(tone.length);
	for (std::ptrdiff_t i = 0; i < count; ++i) {
		const double part = static_cast<double>(i) / static_cast<double>(count);
		const double shape = std::sin(pi * std::pow(part, 0.7));
		// The band moves by equal ratios, not equal steps, as the ear hears pitch: halfway from
		// 350 to 1500 it stands near 725. Both ends have to be above zero.
		const double middle = fromFrequency * std::pow(toFrequency / fromFrequency, part);
		room.add(sampleAt(tone.time) + i, band(noise(), middle, width) * static_cast<float>(tone.force * shape * shape),
		         place);
	}
}
