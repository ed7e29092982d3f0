/*
 * Turns a sprite and a rectangle into corners for the batcher. SpriteShape::draw first gets the
 * picture at the sharpness it will be seen at, then gives a Pen to the helper for its mode. The
 * helpers reckon in parts from 0 to 1 of the area and of the picture, and the Pen turns these into
 * places and texels.
 */
#include "engine/draw/SpriteShape.h"

#include "engine/draw/Batcher.h"

#include <array>
#include <numbers>

namespace {
using Corner = Batcher::Corner;

// Draws parts of one sprite into parts of one area.
class Pen {
public:
	Pen(Batcher& batcher, const Spot& picture, const Affine& placement, const SpriteShape& shape)
	    : m_batcher(batcher), m_picture(picture), m_placement(placement), m_shape(shape) {}

	// Both rectangles in parts, from the lower left.
	void patch(Rect target, Rect source) const { patch(m_picture, target, source); }
	// The same with the part between the borders.
	void centre(Rect target, Rect source) const {
		Spot centre = m_picture;
		// A panel with round corners isn't opaque as a whole, though its middle may be.
		centre.isOpaque = m_picture.isCentreOpaque;
		patch(centre, target, source);
	}

	// A triangle from the middle to two points. Target and source are the same, so the picture is
	// uncovered and not squeezed.
	void sector(Vec2 from, Vec2 to) const {
		const std::array corners{corner({0.5f, 0.5f}, {0.5f, 0.5f}), corner(from, from), corner(to, to)};
		m_batcher.shape(m_picture, m_placement, corners);
	}

private:
	void patch(const Spot& picture, Rect target, Rect source) const {
		if (target.width <= 0 || target.height <= 0) return;
		const auto corner = [&](float x, float y) {
			return this->corner({target.x + x * target.width, target.y + y * target.height},
			                    {source.x + x * source.width, source.y + y * source.height});
		};
		const std::array corners{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
		m_batcher.shape(picture, m_placement, corners);
	}

	Corner corner(Vec2 target, Vec2 source) const {
		const Rect& area = m_shape.area;
		// Texels count from the top, parts from the bottom, so y is turned over.
		return {
		    {area.x + target.x * area.width, area.y + target.y * area.height}, {source.x, 1 - source.y}, m_shape.color};
	}

	// The pen holds references only, so it must not outlive the draw call that made it.
	Batcher& m_batcher;
	const Spot& m_picture;
	const Affine& m_placement;
	const SpriteShape& m_shape;
};

// Where the two inner cuts lie on one axis; borders that don't fit share what there is.
std::array<float, 4> cuts(float low, float high, float length) {
	// Borders of 30 and 10 on a length of 100 give cuts at 0.3 and 0.9. On a length of 20 they
	// shrink by half, both cuts meet at 0.75 and the middle vanishes. The tiny minimum avoids
	// dividing by zero without borders.
	const float fit = std::min(1.0f, length / std::max(low + high, 1e-6f)) / length;
	return {0, low * fit, 1 - high * fit, 1};
}

void drawSliced(const Pen& pen, const Sprite& sprite, const SpriteShape& shape) {
	const auto [left, bottom, right, top] = sprite.border();
	const Vec2 size = sprite.size();
	const auto sourceX = cuts(left, right, size.x), sourceY = cuts(bottom, top, size.y);
	// The source is measured in drawing units, the target in those of the area, hence the factor.
	// This way the borders keep their size while the middle stretches.
	const auto targetX = cuts(left * shape.unit, right * shape.unit, shape.area.width);
	const auto targetY = cuts(bottom * shape.unit, top * shape.unit, shape.area.height);
	for (int y = 0; y < 3; ++y) {
		for (int x = 0; x < 3; ++x) {
			const Rect target{targetX[x], targetY[y], targetX[x + 1] - targetX[x], targetY[y + 1] - targetY[y]};
			const Rect source{sourceX[x], sourceY[y], sourceX[x + 1] - sourceX[x], sourceY[y + 1] - sourceY[y]};
			x == 1 && y == 1 ? pen.centre(target, source) : pen.patch(target, source);
		}
	}
}

void drawTiled(const Pen& pen, const Sprite& sprite, const SpriteShape& shape) {
	constexpr float most = 100; // on each axis: a unit that was never set must not stop the game
	const float width = std::max(sprite.size().x * shape.unit / shape.area.width, 1 / most);
	const float height = std::max(sprite.size().y * shape.unit / shape.area.height, 1 / most);
	for (float y = 0; y < 1; y += height) {
		for (float x = 0; x < 1; x += width) {
			// The last tile is cut, not squeezed: in an area 2.5 tiles wide, width is 0.4, the
			// third tile starts at 0.8 and shows half of the picture.
			const Vec2 part{std::min(1.0f, (1 - x) / width), std::min(1.0f, (1 - y) / height)};
			pen.patch({x, y, part.x * width, part.y * height}, {0, 0, part.x, part.y});
		}
	}
}

// The point on the edge of the unit square in the direction of an angle, which goes clockwise from the top.
Vec2 onEdge(float angle) {
	const Vec2 way{std::sin(angle), std::cos(angle)};
	// Dividing by the longer component puts the point on the edge: an eighth of a turn gives the
	// corner (1, 1).
	return Vec2{0.5f, 0.5f} + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
}

void drawRound(const Pen& pen, const SpriteShape& shape) {
	constexpr float turn = 2 * std::numbers::pi_v<float>;
	const float end = clamp01(shape.amount) * turn;
	float angle = 0;
	// Sectors end at the square's corners, since a triangle reaching past one would cut it off. An
	// amount of 0.25 takes two: up to the corner, then to the middle of the right edge.
	for (const float corner : {turn / 8, turn * 3 / 8, turn * 5 / 8, turn * 7 / 8, turn}) {
		if (angle >= end) return;
		const float next = std::min(corner, end);
		pen.sector(onEdge(angle), onEdge(next));
		angle = next;
	}
}

void drawFilled(const Pen& pen, const SpriteShape& shape) {
	const float amount = clamp01(shape.amount);
	Rect part{0, 0, 1, 1};
	switch (shape.fill) {
	case SpriteShape::Fill::FromLeft:
		part.width = amount;
		break;
	case SpriteShape::Fill::FromRight:
		part = {1 - amount, 0, amount, 1};
		break;
	case SpriteShape::Fill::FromBottom:
		part.height = amount;
		break;
	case SpriteShape::Fill::FromTop:
		part = {0, 1 - amount, 1, amount};
		break;
	case SpriteShape::Fill::Round:
		return drawRound(pen, shape);
	}
	pen.patch(part, part);
}
} // namespace

void SpriteShape::draw(Batcher& batcher, Sprite& sprite, const Affine& placement) const {
	// The helpers divide by the area's width and height, so empty areas must end here.
	if (area.width <= 0 || area.height <= 0 || color.a <= 0) return;
	const bool stretched = mode == Mode::Plain || mode == Mode::Filled;
	// The axis that is stretched more decides, so that neither gets blurred: 100 by 100 units in
	// an area of 2 by 1 give 0.02.
	const float shownUnit = stretched ? std::max(area.width / sprite.size().x, area.height / sprite.size().y) : unit;
	const Spot picture = sprite.spot(batcher.atlas(), batcher.pixelsPerUnit(placement) * shownUnit);
	// Page 0 means that there is no picture to draw, as for a damaged sprite.
	if (picture.page == 0) return;
	const Pen pen(batcher, picture, placement, *this);
	switch (mode) {
	case Mode::Plain:
		return pen.patch({0, 0, 1, 1}, {0, 0, 1, 1});
	case Mode::Sliced:
		return drawSliced(pen, sprite, *this);
	case Mode::Tiled:
		return drawTiled(pen, sprite, *this);
	case Mode::Filled:
		return drawFilled(pen, *this);
	}
}
