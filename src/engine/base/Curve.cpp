/*
 * Keeps keys sorted by time and blends between neighbours with a cubic that meets their values and
 * slopes. The through function starts from the straight slopes and evens them out at each key.
 */
#include "engine/base/Curve.h"

#include <algorithm>

Curve::Curve(std::vector<Key> keys) : m_keys(std::move(keys)) { std::ranges::stable_sort(m_keys, {}, &Key::time); }

Curve Curve::through(std::vector<Key> points) {
	Curve curve = straight(std::move(points));
	for (Key& key : curve.m_keys) {
		const float before = key.arriving, after = key.leaving;
		// The harmonic mean leans to the flatter side: slopes 1 and 3 give 1.5. Opposite slopes
		// give 0, as do the ends, where one side is 0.
		key.arriving = key.leaving = before * after > 0 ? 2 * before * after / (before + after) : 0;
	}
	return curve;
}

Curve Curve::straight(std::vector<Key> keys) {
	Curve curve(std::move(keys));
	for (std::size_t i = 1; i < curve.m_keys.size(); ++i) {
		Key &from = curve.m_keys[i - 1], &to = curve.m_keys[i];
		if (to.time > from.time) from.leaving = to.arriving = (to.value - from.value) / (to.time - from.time);
	}
	return curve;
}

float Curve::operator()(float time) const {
	if (m_keys.empty()) return 0;
	// Finds the first key strictly later than the time, so the span below is never 0.
	const auto next = std::ranges::upper_bound(m_keys, time, {}, &Key::time);
	if (next == m_keys.begin()) return next->value;
	const Key& from = next[-1];
	if (next == m_keys.end()) return from.value;

	const float span = next->time - from.time;
	const float t = (time - from.time) / span;
	const float rest = 1 - t;
	return rest * rest * ((1 + 2 * t) * from.value + t * span * from.leaving) +
	       t * t * ((1 + 2 * rest) * next->value - rest * span * next->arriving);
}
