#include "story/tutorial/overlay/ArrowControl.h"

#include "story/tutorial/overlay/AreaOf.h"

LISTED(ArrowControl)

namespace {
constexpr float arrowLength = 150, arrowOverlap = 18, edgeMargin = 16;
constexpr float largestOutlined = 500; // at something higher the arrow points from within
} // namespace

void ArrowControl::showArrows(Ref<Object> target, const std::string& words, bool hasArrow) {
	const Rect area = areaOf(*target, *object()), screen = object()->rect();
	// From above, unless the target lies high up. An arrow without words keeps off what is written over a button.
	const bool hasRoomBelow = area.y - screen.y > arrowLength - arrowOverlap;
	const float side = area.centre().y > screen.height / 8 || (words.empty() && hasRoomBelow) ? -1 : 1;
	const float reach = area.height > largestOutlined ? 0 : area.height / 2 - arrowOverlap;
	const float halfWidth = screen.width / 2 - 3 * edgeMargin;
	const Vec2 tip{std::clamp(area.centre().x, -halfWidth, halfWidth), area.centre().y + side * reach};

	m_marker->setActive(hasArrow);
	m_marker->setAnchoredPosition(tip);
	m_marker->setLocalScale({1, side, 1});
	m_bubble->setActive(!words.empty());
	if (words != m_words->text()) m_words->setText(words);
	placeBubble({tip.x, tip.y + side * (hasArrow ? arrowLength : 2 * arrowOverlap)}, side);
}

void ArrowControl::placeBubble(Vec2 tip, float side) {
	const Vec2 size = m_bubble->size();
	const Vec2 room = (object()->size() - size) / 2 - Vec2{edgeMargin, edgeMargin};
	m_bubble->setAnchoredPosition(
	    {std::clamp(tip.x, -room.x, room.x), std::clamp(tip.y + side * size.y / 2, -room.y, room.y)});
}

void ArrowControl::hideArrows() {
	m_marker->setActive(false);
	m_bubble->setActive(false);
}
