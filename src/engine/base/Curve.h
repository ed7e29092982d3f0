#pragma once

#include <vector>

// A smooth line over time, through keys. Before the first and after the last key it keeps their values.
class Curve {
public:
	// The slopes are those with which the line arrives at the key and leaves it; flat unless given.
	struct Key {
		float time = 0, value = 0;
		float arriving = 0, leaving = 0;

		friend bool operator==(const Key&, const Key&) = default;
	};

	// Eases from (0, 0) to (1, 1).
	Curve() : Curve({{0, 0}, {1, 1}}) {}
	// Keys may come in any order; of two at one time, the later one counts from there on.
	explicit Curve(std::vector<Key> keys);
	// Passes through points without swinging beyond them, flat where it turns and at its ends.
	static Curve through(std::vector<Key> points);
	// Runs from key to key without bends, whatever their slopes.
	static Curve straight(std::vector<Key> keys);
	// Runs evenly from (0, 0) to (1, 1).
	static Curve linear() { return straight({{0, 0}, {1, 1}}); }

	float operator()(float time) const;

	const std::vector<Key>& keys() const { return m_keys; }
	// The time of the last key.
	float duration() const { return m_keys.empty() ? 0 : m_keys.back().time; }

	friend bool operator==(const Curve&, const Curve&) = default;

private:
	std::vector<Key> m_keys;
};
