#pragma once

#include <array>
#include <cstdint>
#include <iterator>
#include <stdexcept>
#include <utility>

// A source of chance. Its draws depend on its seed alone, on every machine.
class Random {
public:
	explicit Random(std::uint64_t seed) : m_state(seed) {}

	// The source that everything draws from which has no seed of its own. It differs with each run, until a test
	// assigns one: Random::shared() = Random(1).
	static Random& shared();

	// A whole number from the first one up to, but without, the second. Where there is none, the first one.
	int range(int from, int end);
	// Any number between the two, both included.
	float range(float least, float most);
	// Any number from 0 to 1, both included.
	float value() { return range(0.0f, 1.0f); }

	template<class List> auto& pick(List&& list) {
		if (std::empty(list)) throw std::out_of_range("nothing to pick from");
		return *std::next(std::begin(list), range(0, static_cast<int>(std::size(list))));
	}
	template<class List> void shuffle(List& list) {
		for (int last = static_cast<int>(std::size(list)) - 1; last > 0; --last)
			std::swap(list[last], list[range(0, last + 1)]);
	}

private:
	std::uint64_t below(std::uint64_t end);

	std::uint64_t m_state;
};

// Knuth's subtractive generator, for draws that must be the same for every player: the gift of a day, this week's
// offers. The shared source is the better one for everything else.
class SubtractiveRandom {
public:
	explicit SubtractiveRandom(int seed);

	// From 0 up to, but without, 1.
	double value();
	// Takes its bounds as Random::range does.
	int range(int from, int end);

private:
	std::array<std::int32_t, 55> m_numbers{};
	std::size_t m_next = 0;
};
