#include "frame/tooltips/TooltipDynamicSize.h"

#include "frame/tooltips/AreaOf.h"
#include "frame/tooltips/FreeGround.h"

LISTED(TooltipDynamicSize)

void TooltipDynamicSize::show(const std::string& text, const Object& thing) {
	object()->setActive(true);
	m_text->setText(text);
	const FreeGround ground(*object());
	const Rect place = ground.beside(areaOf(thing, ground.sheet()), object()->size());
	object()->setPosition(ground.sheet().placement().apply({place.centre().x, place.y}));
}
