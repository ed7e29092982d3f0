/*
 * Calls the callback, then passes the tap to the object at m_index under the point, if the pile is
 * that deep.
 */
#include "frame/widgets/ClickThrough.h"

#include "engine/interface/Interface.h"
#include "engine/interface/Raycaster.h"

LISTED(ClickThrough)

void ClickThrough::clicked(Vec2 point) {
	m_callback();
	const auto hits = Raycaster::hits(point);
	if (m_index < static_cast<int>(hits.size())) Interface::tap(hits[m_index]->object(), point);
}
