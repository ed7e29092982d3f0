#pragma once

struct SDL_Window;

// The game's window on Wayland, where no desktop says that it is put away: it just wants no more pictures. On other
// desktops nothing happens here.
class WaylandWindow {
public:
	// From now on the desktop is asked about this window.
	static void watch(SDL_Window* window);
	// Hears what the desktop has answered since. To be called in every frame.
	static void listen();
	// To be called right before each picture, with which the desktop takes note of all that is asked here.
	static void ask();
	// Asks anew with the next picture: an answer may be lost when something happens to the window.
	static void forget();

	// Whether the desktop takes its time until it wants the next picture, which it does while nobody sees the window.
	static bool isHidden();
	// Whether it waits for one now. From time to time it does so for a hidden window, too.
	static bool wantsPicture();
};
