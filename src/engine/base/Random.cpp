/*
 * Draws numbers in two ways: by mixing a 64-bit state that moves on by a fixed step, or from a
 * ring of 55 numbers that are replaced one at a time. The seed fills that ring in the constructor.
 * Both whole-number ranges return their lower bound without taking a draw when the range is empty.
 */
#include "engine/base/Random.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <random>

Random& Random::shared() {
	static Random random(std::uint64_t{std::random_device()()} << 32 | std::random_device()());
	return random;
}

// Steele, Lea and Flood's SplitMix, scaled down to the range by its upper bits.
std::uint64_t Random::below(std::uint64_t end) {
	std::uint64_t bits = m_state += 0x9E3779B97F4A7C15;
	bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
	bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
	bits ^= bits >> 31;
	// The upper half of the product is below end: bits of 2^63 and an end of 6 give 3.
	return static_cast<std::uint64_t>(static_cast<unsigned __int128>(bits) * end >> 64);
}

int Random::range(int from, int end) {
	if (end <= from) return from;
	const auto width = static_cast<std::uint64_t>(std::int64_t{end} - from);
	return static_cast<int>(from + static_cast<std::int64_t>(below(width)));
}

float Random::range(float least, float most) {
	constexpr std::uint64_t steps = 1 << 24; // as fine as a float near 1
	// One more than steps, so that part can be exactly 1.
	const float part = static_cast<float>(below(steps + 1)) / steps;
	return least * (1 - part) + most * part;
}

namespace {
constexpr std::int32_t s_modulus = std::numeric_limits<std::int32_t>::max();
constexpr std::size_t s_longLag = 55, s_shortLag = 24;

// Stays from 0 to s_modulus - 1 if both operands do: 3 less 5 gives 2147483645.
std::int32_t difference(std::int32_t a, std::int32_t b) { return a >= b ? a - b : a - b + s_modulus; }
} // namespace

SubtractiveRandom::SubtractiveRandom(int seed) {
	constexpr std::int32_t goldenRatio = 161'803'398;
	// The smallest int has no positive counterpart, hence the max. A seed and its negative give
	// the same draws.
	std::int32_t last = std::abs(goldenRatio - std::abs(std::max(seed, -s_modulus)));
	std::int32_t following = 1;
	m_numbers.back() = last;
	for (std::size_t i = 1; i < s_longLag; ++i) {
		// 21 and 55 share no factor, so places 20, 41, 7 and so on are each filled once, all but
		// the last, set above.
		m_numbers[i * 21 % s_longLag - 1] = following;
		last = std::exchange(following, difference(last, following));
	}
	for (std::size_t round = 0; round < 4 * s_longLag; ++round) value();
}

double SubtractiveRandom::value() {
	std::int32_t& number = m_numbers[m_next];
	// The number from 55 draws ago less the one from 24 draws ago: for place 0, that is place 31.
	number = difference(number, m_numbers[(m_next + s_longLag - s_shortLag) % s_longLag]);
	m_next = (m_next + 1) % s_longLag;
	return static_cast<double>(number) / s_modulus;
}

int SubtractiveRandom::range(int from, int end) {
	if (end <= from) return from;
	return static_cast<int>(from + static_cast<std::int64_t>(value() * (static_cast<double>(end) - from)));
}
