#include "engine/draw/WindowPlace.h"

#include <algorithm>
#include <utility>

namespace {
bool isSame(const SDL_Rect& one, const SDL_Rect& other) { return SDL_RectEquals(&one, &other); }

SDL_Rect fitted(SDL_Rect place, const SDL_Rect& room) {
	place.w = std::min(place.w, room.w);
	place.h = std::min(place.h, room.h);
	place.x = std::clamp(place.x, room.x, room.x + room.w - place.w);
	place.y = std::clamp(place.y, room.y, room.y + room.h - place.h);
	return place;
}
} // namespace

bool WindowPlace::isShown(const SDL_Rect& place) const { return hidden(place) <= m_ownHidden; }

int WindowPlace::hidden(const SDL_Rect& place) const {
	int rest = place.w * place.h;
	for (const SDL_Rect& monitor : m_monitors)
		if (SDL_Rect seen; SDL_IntersectRect(&place, &monitor, &seen)) rest -= seen.w * seen.h;
	return rest;
}

SDL_Rect WindowPlace::follow(const SDL_Rect& place, const std::vector<SDL_Rect>& monitors, const SDL_Rect& room) {
	if (m_monitors.empty()) m_monitors = monitors;
	if (!std::ranges::equal(monitors, m_monitors, isSame)) {
		m_monitors = monitors;
		m_isSettled = false; // many desktops move their windows themselves, a moment later
		return place;
	}
	if (std::exchange(m_isSettled, true)) {
		if (isSame(place, m_given)) return place;
		m_own = place;
		m_ownHidden = hidden(place);
		return place;
	}
	const bool isAway = place.w == m_given.w; // otherwise the player or the desktop has found a better size
	const SDL_Rect wanted = isAway ? m_own : place;
	m_given = isShown(wanted) ? SDL_Rect{} : fitted(wanted, room);
	return isShown(wanted) ? wanted : m_given;
}
