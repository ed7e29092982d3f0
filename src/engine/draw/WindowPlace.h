#pragma once

#include <SDL_rect.h>

#include <vector>

using Monitors = std::vector<SDL_Rect>;

// Where a window lies when monitors come, go or change. It leaves the player's place only for as long as they would
// show less of it there. All places count from the desktop's upper left.
class WindowPlace {
public:
	// Answers where the window should lie. It lies at `now`, and the monitor next to it has `room` for windows.
	SDL_Rect follow(const SDL_Rect& now, const Monitors& before, const Monitors& monitors, const SDL_Rect& room);

	// The smallest size that a window of the given size may get.
	static SDL_Point smallest(SDL_Point size, const Monitors& monitors, float scale = 1);

private:
	SDL_Rect m_own{};   // where the player or the desktop has put it
	int m_ownShown = 0; // how many of its pixels could be seen there
	SDL_Rect m_given{}; // the last answer
};
