#include "frame/tooltips/StandBeside.h"

#include "frame/tooltips/AreaOf.h"

const Object& sheetBelow(const Object& thing) {
	const Object* sheet = &thing;
	for (Ref<Object> above = thing.parent(); above; above = above->parent()) {
		if (above->hasRect()) sheet = above.get();
	}
	return *sheet;
}

void standBeside(Object& bubble, const Object& thing) {
	constexpr float gap = 4, margin = 6; // to the thing, and to the edge of the screen
	const Object& sheet = sheetBelow(bubble);
	const Rect screen = sheet.rect(), area = areaOf(thing, sheet);
	const Vec2 size = bubble.size();
	const float widest = (screen.width - size.x) / 2 - margin;
	const float aside = std::clamp(area.centre().x - screen.centre().x, -widest, widest);
	const bool fitsBelow = area.y - gap - size.y >= screen.y + margin;

	// Longer words make it grow away from the edge of the screen, and from the thing.
	const Vec2 pivot{0.5f + aside / widest / 2, fitsBelow ? 1.0f : 0.0f};
	bubble.setPivot(pivot);
	bubble.setPosition(sheet.placement().apply(
	    {screen.centre().x + aside + (pivot.x - 0.5f) * size.x, fitsBelow ? area.y - gap : area.top() + gap}));
}
