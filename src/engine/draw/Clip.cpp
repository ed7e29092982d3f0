/*
 * Builds convex windows from rectangles under any placement and narrows one by another. Corners
 * run counter-clockwise, since contains and cut take the left of each edge as the inside. An empty
 * corner list means either open everywhere or closed, and m_open tells which.
 */
#include "engine/draw/Clip.h"

#include <algorithm>

namespace {
void windCounterClockwise(std::vector<Vec2>& corners) {
	float area = 0;
	// The sum is twice the signed area: 2 for a unit square, -2 when it runs clockwise, as after
	// mirroring.
	for (std::size_t i = 0; i < corners.size(); ++i) {
		const Vec2 a = corners[i], b = corners[(i + 1) % corners.size()];
		area += a.x * b.y - b.x * a.y;
	}
	if (area < 0) std::ranges::reverse(corners);
	if (area == 0) corners.clear();
}
} // namespace

Clip::Clip(const Affine& placement, Rect area)
    : m_open(false), m_corners{placement.apply({area.x, area.y}), placement.apply({area.right(), area.y}),
                               placement.apply({area.right(), area.top()}), placement.apply({area.x, area.top()})} {
	windCounterClockwise(m_corners);
}

bool Clip::contains(Vec2 point) const {
	for (std::size_t i = 0; i < m_corners.size(); ++i)
		if (side(m_corners[i], next(i), point) < 0) return false;
	return !closed();
}

bool Clip::isNear(Rect area) const {
	// all_of holds for no corners, so a closed clip is near nothing.
	const auto beyond = [&](auto isBeyond) { return std::ranges::all_of(m_corners, isBeyond); };
	return m_open || !(beyond([&](Vec2 corner) { return corner.x < area.x; }) ||
	                   beyond([&](Vec2 corner) { return corner.y < area.y; }) ||
	                   beyond([&](Vec2 corner) { return corner.x > area.right(); }) ||
	                   beyond([&](Vec2 corner) { return corner.y > area.top(); }));
}

Clip Clip::within(const Clip& outer) const {
	if (m_open) return outer;
	Clip result;
	// Without this an empty cut would read as open everywhere.
	result.m_open = false;
	result.m_corners = outer.cut(m_corners, [](Vec2 a, Vec2 b, float t) { return lerp(a, b, t); });
	return result;
}

Clip Clip::placed(const Affine& placement) const {
	Clip result = *this;
	for (Vec2& corner : result.m_corners) corner = placement.apply(corner);
	windCounterClockwise(result.m_corners);
	return result;
}
