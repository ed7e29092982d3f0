#include "engine/draw/WindowPlace.h"

#include <algorithm>

namespace {
int shownPixels(const SDL_Rect& place, const Monitors& monitors) {
	int sum = 0;
	for (const SDL_Rect& monitor : monitors)
		if (SDL_Rect seen; SDL_IntersectRect(&place, &monitor, &seen)) sum += seen.w * seen.h;
	return sum;
}

SDL_Rect fitted(SDL_Rect place, const SDL_Rect& room) {
	place.w = std::min(place.w, room.w);
	place.h = std::min(place.h, room.h);
	place.x = std::clamp(place.x, room.x, room.x + room.w - place.w);
	place.y = std::clamp(place.y, room.y, room.y + room.h - place.h);
	return place;
}
} // namespace

SDL_Rect WindowPlace::follow(const SDL_Rect& now, const Monitors& before, const Monitors& monitors,
                             const SDL_Rect& room) {
	if (!SDL_RectEquals(&now, &m_given)) {
		m_own = now;
		m_ownShown = shownPixels(now, before);
	}
	m_given = shownPixels(m_own, monitors) >= m_ownShown ? m_own : fitted(m_own, room);
	return m_given;
}

// What names can be read in. But it must fit beside another window and above a keyboard on the screen, and nothing may
// grow by it.
SDL_Point WindowPlace::smallest(SDL_Point size, const Monitors& monitors, float scale) {
	SDL_Point smallest{std::min(static_cast<int>(940 * scale), size.x),
	                   std::min(static_cast<int>(540 * scale), size.y)};
	for (const SDL_Rect& monitor : monitors) {
		smallest.x = std::min(smallest.x, monitor.w / 2);
		smallest.y = std::min(smallest.y, monitor.h / 2);
	}
	return smallest;
}
