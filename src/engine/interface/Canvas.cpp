/*
 * Fits an outermost canvas to the camera's view and hands on how it is sorted.
 */
#include "engine/interface/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"

LISTED(Canvas)

void Canvas::surround(Surroundings& surroundings) {
	fillView(); // the camera may have moved since
	surroundings.setLayer(m_sortingLayer, m_order);
}

void Canvas::fillView() {
	const Ref<Camera> camera = Camera::main();
	const Ref<Object> above = object()->parent();
	if (m_isInWorld || !camera || (above && above->findAbove<Canvas>())) return;
	const Vec2 screen = Screen::size();
	const Rect sight = camera->sight();
	const float unit = Screen::pixelsPerCanvasUnit();
	// World units for one canvas unit. With a sight 10 high, a screen of 2160 pixels and 2 pixels
	// to the unit, it is 10 * 2 / 2160, and the 1080 units of height cover 10 again.
	const float scale = sight.height * unit / screen.y;
	object()->setAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
	object()->setPivot({0.5f, 0.5f});
	object()->setSizeDelta(screen / unit);
	if (object()->localScale() != Vec3(scale, scale, scale)) object()->setLocalScale({scale, scale, scale});
	const Vec3 place = object()->position();
	// Only x and y follow the camera; the depth stays.
	if (place.xy() != sight.centre()) object()->setPosition({sight.centre(), place.z});
}
