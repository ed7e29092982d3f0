/*
 * Narrows what shows below the object to its rectangle less the inset.
 */
#include "engine/interface/ClipArea.h"

#include "engine/draw/DrawOrder.h"
#include "engine/scene/Object.h"

LISTED(ClipArea)

void ClipArea::surround(Surroundings& surroundings) {
	const Rect area = object()->rect();
	const Vec2 corner = area.corner() + Vec2{m_inset.left, m_inset.bottom}, size = area.size() - m_inset.size();
	// An inset larger than the rectangle leaves a size of 0, not a negative one.
	surroundings.clipTo(object()->placement(), {corner.x, corner.y, std::max(size.x, 0.0f), std::max(size.y, 0.0f)});
}
