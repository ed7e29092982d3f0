#pragma once

#include "engine/scene/Object.h"

// Where a thing of the interface or of the yard lies in the overlay's own coordinates.
inline Rect areaOf(const Object& thing, const Object& overlay) {
	const Affine toOverlay = overlay.placement().inverse();
	const auto corners = thing.worldCorners();
	const Vec2 one = toOverlay.apply(corners[0]), other = toOverlay.apply(corners[2]);
	return {std::min(one.x, other.x), std::min(one.y, other.y), std::abs(other.x - one.x), std::abs(other.y - one.y)};
}
