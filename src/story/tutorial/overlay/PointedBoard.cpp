#include "story/tutorial/overlay/PointedBoard.h"

#include "engine/draw/Batcher.h"
#include "engine/scene/Object.h"

LISTED(PointedBoard)

void PointedBoard::draw(Batcher& batcher) {
	const Rect area = this->area();
	const float radius = sprite()->border().left;
	for (const Coat& coat : m_coats) {
		const Vec2 size = area.size() - 2 * Vec2{coat.m_inset, coat.m_inset};
		SpriteShape{.area = Rect::around(area.centre(), size),
		            .color = color() * coat.m_color,
		            .mode = Mode::Sliced,
		            .unit = 1 - coat.m_inset / radius}
		    .draw(batcher, *sprite(), object()->placement());
		if (!area.contains(m_tip)) drawArrow(batcher, coat);
	}
}

// It begins within the board, where no coat shows its end, and may lean.
void PointedBoard::drawArrow(Batcher& batcher, const Coat& coat) const {
	constexpr float halfWidth = 56, depth = 30;
	const Rect area = this->area();
	const Vec2 half = area.size() / 2, tip = m_tip - area.centre();
	const bool isUpright = std::abs(tip.y) > half.y;
	const auto slide = [&](float tip, float half) {
		const float most = std::max(half - sprite()->border().left - halfWidth, 0.0f);
		return std::clamp(tip, -most, most);
	};
	const Vec2 root = isUpright ? Vec2{slide(tip.x, half.x), std::copysign(half.y - depth, tip.y)}
	                            : Vec2{std::copysign(half.x - depth, tip.x), slide(tip.y, half.y)};
	const Vec2 way = tip - root, aside = isUpright ? Vec2{halfWidth, 0} : Vec2{0, halfWidth};
	// It shrinks towards its root, which lies this far from both of its long edges.
	const float toEdge = halfWidth * way.length() / std::hypot(halfWidth, way.length());
	const float part = 1 - coat.m_inset / toEdge;
	// The drawing's upper edge lies at the root, its lower end at the tip.
	const Affine toArrow{part * aside.x, part * aside.y,           -part * way.x,
	                     -part * way.y,  area.centre().x + root.x, area.centre().y + root.y};
	SpriteShape{.area = {-1, -1, 2, 1}, .color = color() * coat.m_color}.draw(batcher, *m_arrow,
	                                                                          object()->placement() * toArrow);
}
