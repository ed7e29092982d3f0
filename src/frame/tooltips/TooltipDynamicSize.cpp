/*
 * Fills the bubble before placing it, since standBeside() goes by the bubble's size.
 */
#include "frame/tooltips/TooltipDynamicSize.h"

#include "frame/tooltips/StandBeside.h"

LISTED(TooltipDynamicSize)

void TooltipDynamicSize::show(const std::string& text, const Object& thing) {
	object()->setActive(true);
	m_text->setText(text);
	standBeside(*object(), thing);
}
