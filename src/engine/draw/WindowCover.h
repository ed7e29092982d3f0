#pragma once

union SDL_Event;
struct SDL_Window;

// Whether other windows hide one completely. Not every desktop tells.
class WindowCover {
public:
	// From now on the desktop tells, if it ever does.
	static void watch(SDL_Window* window);
	static void take(const SDL_Event& event);
	static bool isWhole() { return s_isWhole; }

private:
	static inline bool s_isWhole = false;
};
