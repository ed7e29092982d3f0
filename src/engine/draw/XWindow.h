#pragma once

struct SDL_Window;

// The game's window on an X server: what SDL doesn't ask there, or remembers from before the displays changed. On
// other desktops nothing happens here.
class XWindow {
public:
	// A request that the server refuses would end the program. From now on only that request fails.
	static void surviveErrors();
	// How many pixels the desktop's programs take where there is one on a usual display. Other desktops enlarge the
	// window themselves, and it is 1.
	static float scale();
	// From now on the desktop tells what happens to this window.
	static void watch(SDL_Window* window);
	// Hears what the desktop has told since. To be called in every frame.
	static void listen();

	// Whether other windows hide it completely. Not every desktop tells.
	static bool isCovered();
	// Its size, where the server has told of one.
	static void readSize(int& width, int& height);
	// Keeps it on the displays that there are, and large enough to be read. To be called now and then.
	static void followDisplays();
};
