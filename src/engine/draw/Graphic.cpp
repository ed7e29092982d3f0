/*
 * Encloses a graphic's turned area in an upright rectangle in the world: a quarter turn makes 4 by
 * 2 into 2 by 4.
 */
#include "engine/draw/Graphic.h"

#include "engine/scene/Object.h"

LISTED(Graphic)

Rect Graphic::bounds() const {
	const Rect area = this->area();
	const Affine& placement = object()->placement();
	const Vec2 centre = placement.apply(area.centre());
	return Rect::around(centre, {std::abs(placement.a) * area.width + std::abs(placement.c) * area.height,
	                             std::abs(placement.b) * area.width + std::abs(placement.d) * area.height});
}

