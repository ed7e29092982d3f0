/*
 * Finds the graphics under a point of the screen. It collects the draw order anew, then walks
 * cameras and entries backwards, so that what is drawn last comes first, and keeps what takes
 * taps, is shown by the camera and lies open at the point.
 */
#include "engine/interface/Raycaster.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/scene/Object.h"

#include <ranges>

LISTED(Raycaster)

namespace {
bool isHit(const RectGraphic& graphic, Vec2 worldPoint) {
	const Affine& placement = graphic.object()->placement();
	// A flat placement can't be inverted, so this must be asked first.
	return !placement.isFlat() && graphic.area().contains(placement.inverse().apply(worldPoint));
}

bool isReachable(const RectGraphic& graphic) {
	const auto raycaster = graphic.object()->findAbove<Raycaster>();
	// With no raycaster above it, a graphic can't be reached.
	return raycaster && raycaster->isLive();
}
} // namespace

std::vector<Ref<RectGraphic>> Raycaster::hits(Vec2 screenPoint) {
	static DrawOrder order; // keeps its room
	order.collect();
	std::vector<Ref<RectGraphic>> hits;
	const auto cameras = Camera::all();
	for (const Ref<Camera>& camera : cameras | std::views::reverse) {
		const Vec2 point = camera->screenToWorld(screenPoint);
		for (const DrawOrder::Entry& entry : order.entries() | std::views::reverse) {
			auto* const graphic = dynamic_cast<RectGraphic*>(entry.graphic);
			if (graphic && graphic->takesTaps() && camera->shows(graphic->object()->layer()) && entry.isOpenAt(point) &&
			    isHit(*graphic, point) && isReachable(*graphic)) {
				hits.emplace_back(graphic);
			}
		}
	}
	return hits;
}
