#pragma once

#include "engine/base/Geometry.h"
#include "engine/draw/Picture.h"

#include <string>
#include <string_view>

// A vector drawing (SVG). What it can hold: paths and plain shapes with solid fills and strokes, groups and
// transforms, gradients in user space; no text, filters, masks, patterns or "use".
class Drawing {
public:
	Drawing() = default;
	// Reads no more than the opening tag, so that thousands cost next to nothing.
	explicit Drawing(std::string svg);

	bool empty() const { return m_size.x <= 0 || m_size.y <= 0; }
	// In the drawing's own units.
	Vec2 size() const { return m_size; }
	// The drawing at so many pixels a unit, made to fill whole pixels. Empty when it is damaged.
	Picture picture(float scale) const;

private:
	bool drawRows(Picture& picture, int from, int to) const;

	std::string m_svg;
	Vec2 m_corner, m_size;
	std::size_t m_body = 0; // where the text after the opening tag starts
};
