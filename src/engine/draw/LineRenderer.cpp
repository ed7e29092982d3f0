/*
 * Draws a line with round ends from one picture of a dot: its left half, its middle stretched over
 * the length, its right half. The two ends are places in the world, so draw leaves the object's
 * placement out, and area takes them back through its inverse.
 */
#include "engine/draw/LineRenderer.h"

#include "engine/draw/Batcher.h"
#include "engine/scene/Object.h"

#include <array>

LISTED(LineRenderer)

void LineRenderer::draw(Batcher& batcher) {
	static Sprite dot("<svg viewBox=\"0 0 64 64\"><circle cx=\"32\" cy=\"32\" r=\"31\" fill=\"#fff\"/></svg>");
	const Vec2 from = m_from.xy(), way = m_to.xy() - from;
	const float length = way.length(), half = m_width / 2;
	// Two equal ends have no direction; any will do for a dot, and nothing is divided by 0.
	const Vec2 along = length > 0 ? way / length : Vec2{1, 0};
	const Affine placement{along.x, along.y, -along.y, along.x, from.x, from.y};
	// Pixels for each unit of the dot: 100 pixels a world unit, times a width of 0.32, over 64
	// units give 0.5.
	const Spot picture = dot.spot(batcher.atlas(), batcher.pixelsPerUnit(placement) * m_width / dot.size().x);

	// Both halves of the dot are the ends; its middle is drawn out between them.
	const auto part = [&](float left, float right, float pictureLeft, float pictureRight, Color start, Color end) {
		const std::array corners{Batcher::Corner{{left, -half}, {pictureLeft, 1}, start * color()},
		                         Batcher::Corner{{right, -half}, {pictureRight, 1}, end * color()},
		                         Batcher::Corner{{right, half}, {pictureRight, 0}, end * color()},
		                         Batcher::Corner{{left, half}, {pictureLeft, 0}, start * color()}};
		batcher.shape(picture, placement, corners);
	};
	part(-half, 0, 0, 0.5f, m_startColor, m_startColor);
	// Both sides take the picture at 0.5, so that its middle column is stretched while the color
	// fades.
	if (length > 0) part(0, length, 0.5f, 0.5f, m_startColor, m_endColor);
	part(length, length + half, 0.5f, 1, m_endColor, m_endColor);
}

Rect LineRenderer::area() const {
	const Affine toObject = object()->placement().inverse();
	const Vec2 from = toObject.apply(m_from.xy()), to = toObject.apply(m_to.xy());
	const Vec2 corner{std::min(from.x, to.x), std::min(from.y, to.y)};
	return {corner.x, corner.y, std::abs(to.x - from.x), std::abs(to.y - from.y)};
}

