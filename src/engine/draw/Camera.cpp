/*
 * Keeps a list of the cameras that are switched on, and works out what each one sees. `sight`
 * gives the visible part of the world, from which `view` makes the transform to screen pixels and
 * `shareToWorld` a place in the world.
 */
#include "engine/draw/Camera.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Object.h"

#include <algorithm>

LISTED(Camera)

namespace {
std::vector<Ref<Camera>> s_cameras; // in the order in which they were switched on
} // namespace

Ref<Camera> Camera::main() {
	// Entries can become empty while they are listed, so they are skipped.
	const auto first = std::ranges::find_if(s_cameras, [](const Ref<Camera>& camera) { return bool(camera); });
	return first != s_cameras.end() ? *first : Ref<Camera>();
}

std::vector<Ref<Camera>> Camera::all() {
	std::erase_if(s_cameras, [](const Ref<Camera>& camera) { return !camera; });
	std::vector<Ref<Camera>> sorted = s_cameras;
	// Cameras of equal depth stay in the order in which they were switched on.
	std::ranges::stable_sort(sorted, {}, [](const Ref<Camera>& camera) { return camera->m_depth; });
	return sorted;
}

void Camera::enabled() { s_cameras.push_back(this); }

void Camera::disabled() { std::erase(s_cameras, Ref<Camera>(this)); }

float Camera::aspect() { return Screen::size().x / Screen::size().y; }

Rect Camera::sight() const {
	const float narrowness = Screen::canvasSize.x / Screen::canvasSize.y / aspect();
	// With a canvas of 1600 by 900 and a window of 1200 by 900, narrowness is 4/3. A size of 5
	// then gives a height of 13.3 instead of 10, which keeps the width at 17.8. In wider windows
	// the height stays.
	const float height = 2 * m_orthographicSize * (m_keepsWidth ? std::max(narrowness, 1.0f) : 1);
	return Rect::around(object()->position().xy(), {height * aspect(), height});
}

Affine Camera::view() const {
	const Rect sight = this->sight();
	const float pixels = Screen::size().y / sight.height;
	return {pixels, 0, 0, pixels, -sight.x * pixels, -sight.y * pixels};
}

Vec2 Camera::shareToWorld(Vec2 share) const {
	const Rect sight = this->sight();
	return sight.corner() + share * sight.size();
}
