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
	Clip within(const Clip& outer) const;
	Clip placed(const Affine& placement) const;
	// The corners, counter-clockwise.
	const std::vector<Vec2>& corners() const { return m_corners; }

	friend bool operator==(const Clip&, const Clip&) = default;

private:
	bool m_open = true;
	std::vector<Vec2> m_corners;
};
