#include "frame/tooltips/TooltipDynamicSize.h"

LISTED(TooltipDynamicSize)

void TooltipDynamicSize::show(const std::string& text, Vec2 screenPoint) {
	object()->setActive(true);
	m_text->setText(text);
	setPos(screenPoint);
}

// Never beyond the edges of what lies around it, and with some air above.
void TooltipDynamicSize::setPos(Vec2 screenPoint) {
	constexpr float distance = 25;
	object()->setPosition(Camera::main()->screenToWorld(screenPoint));
	const Rect screen = object()->parent()->rect();
	const Vec2 size = object()->size(), place = object()->localPosition().xy();
	object()->setLocalPosition({std::max(std::min(place.x, screen.right() - size.x / 2), screen.x + size.x / 2),
	                            std::min(place.y + distance, screen.top() - 1.5f * size.y)});
}
