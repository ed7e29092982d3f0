#pragma once

#include "engine/base/Geometry.h"

#include <algorithm>

// How large a part two rectangles have in common.
inline float sharedArea(Rect one, Rect other) {
	const float width = std::min(one.right(), other.right()) - std::max(one.x, other.x);
	const float height = std::min(one.top(), other.top()) - std::max(one.y, other.y);
	return width > 0 && height > 0 ? width * height : 0;
}
