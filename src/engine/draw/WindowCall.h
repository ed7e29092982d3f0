#pragma once

#include <string>

struct SDL_Window;

// Brings the window back to a player who asked for it elsewhere on the desktop, also when it was put away. SDL asks as
// if nobody had wished for it, which many desktops refuse.
class WindowCall {
public:
	// On Wayland the desktop wants to see the token that it gave for that.
	static void bringToFront(SDL_Window* window, const std::string& token);
};
