#pragma once

#include <SDL_rect.h>

#include <vector>

// Where a window goes when displays come, go or change. All places count from the desktop's upper left.
class WindowPlace {
public:
	// To be asked now and then with where the window lies, what the monitors show and which part of its monitor is free
	// for windows. Answers where the window should lie, which is mostly where it does.
	SDL_Rect follow(const SDL_Rect& place, const std::vector<SDL_Rect>& monitors, const SDL_Rect& room);

private:
	int hidden(const SDL_Rect& place) const;
	// Whether the monitors show as much of it there as of its own place once.
	bool isShown(const SDL_Rect& place) const;

	std::vector<SDL_Rect> m_monitors;
	bool m_isSettled = true;
	SDL_Rect m_own{};    // where the player has put it
	int m_ownHidden = 0; // how much of it no monitor showed there
	SDL_Rect m_given{};  // where it waits until they show its own place again; else empty
};
