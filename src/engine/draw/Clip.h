#pragma once

#include "engine/base/Geometry.h"

#include <vector>

// The window through which a thing is seen: what the rectangles around it leave open, turned ones included.
class Clip {
public:
	// Open everywhere.
	Clip() = default;
	Clip(const Affine& placement, Rect area);

	bool open() const { return m_open; }
	// Nothing can be seen.
	bool closed() const { return !m_open && m_corners.empty(); }
	bool contains(Vec2 point) const;
	// Whether it is at least near the area. Quick, so that long lists cost only what they show.
	bool isNear(Rect area) const;
	Clip within(const Clip& outer) const;
	Clip placed(const Affine& placement) const;
	// The corners, counter-clockwise.
	const std::vector<Vec2>& corners() const { return m_corners; }

	// What remains of a convex shape, whose corners have an x and a y; `between` makes the corner at a part of the
	// way from one to another.
	template<class Corner, class Between> std::vector<Corner> cut(std::vector<Corner> shape, Between between) const;

	friend bool operator==(const Clip&, const Clip&) = default;

private:
	// Positive when the point lies to the left of the way from one corner to the next.
	template<class Point> static float side(Vec2 from, Vec2 to, const Point& point) {
		return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
	}
	Vec2 next(std::size_t corner) const { return m_corners[(corner + 1) % m_corners.size()]; }

	bool m_open = true;
	std::vector<Vec2> m_corners;
};

template<class Corner, class Between> std::vector<Corner> Clip::cut(std::vector<Corner> shape, Between between) const {
	if (closed()) shape.clear();
	std::vector<Corner> kept;
	for (std::size_t i = 0; i < m_corners.size(); ++i) {
		kept.clear();
		for (std::size_t j = 0; j < shape.size(); ++j) {
			const Corner &a = shape[j], &b = shape[(j + 1) % shape.size()];
			const float sideA = side(m_corners[i], next(i), a), sideB = side(m_corners[i], next(i), b);
			if (sideA >= 0) kept.push_back(a);
			if (sideA * sideB < 0) kept.push_back(between(a, b, sideA / (sideA - sideB)));
		}
		shape.swap(kept);
	}
	if (shape.size() < 3) shape.clear();
	return shape;
}
