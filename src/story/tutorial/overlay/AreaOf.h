#pragma once

#include "engine/scene/Object.h"

// Where a part of a thing of the interface or of the yard lies in the overlay's own coordinates.
inline Rect areaOf(const Object& thing, Rect part, const Object& overlay) {
	const Affine toOverlay = overlay.placement().inverse() * thing.placement();
	const Vec2 one = toOverlay.apply(part.corner()), other = toOverlay.apply({part.right(), part.top()});
	return {std::min(one.x, other.x), std::min(one.y, other.y), std::abs(other.x - one.x), std::abs(other.y - one.y)};
}

inline Rect areaOf(const Object& thing, const Object& overlay) { return areaOf(thing, thing.rect(), overlay); }
