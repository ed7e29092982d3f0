// Compiled by itself, like XWindow.cc.
#include "engine/draw/WaylandWindow.h"

#include "engine/draw/WindowPlace.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <wayland-client.h>

#include <utility>

namespace {
SDL_Window* s_game = nullptr; // none on other desktops
SDL_Point s_firstSize;
wl_display* s_display = nullptr;
wl_event_queue* s_answers = nullptr; // a queue of the game's own: SDL reads the others
wl_surface* s_surface = nullptr;     // the window's, with its answers in that queue
wl_callback* s_asked = nullptr;      // answered when the desktop wants the next picture
int s_framesWaited = 0;              // for that; a halt of the whole game counts as one
bool s_isHidden = false;

bool isLate() { return s_framesWaited > 30; }

// One that comes late doesn't mean that the window is seen: some desktops want a picture of a hidden one each second.
constexpr wl_callback_listener answer{[](void*, wl_callback*, unsigned) {
	wl_callback_destroy(std::exchange(s_asked, nullptr));
	s_isHidden = isLate();
}};

SDL_SysWMinfo desktopOf(SDL_Window* window) {
	SDL_SysWMinfo desktop{};
	SDL_VERSION(&desktop.version);
	SDL_GetWindowWMInfo(window, &desktop);
	return desktop;
}

// SDL would never draw the window smaller, and in a narrow tile the desktop would cut off the rest. So SDL doesn't know
// of this size, and it and the frame that it draws take it back now and then.
void setSmallestSize() {
	constexpr int setMinSize = 8; // of the protocol's "xdg_toplevel"
	Monitors monitors(SDL_GetNumVideoDisplays());
	for (int i = 0; i < std::ssize(monitors); ++i) SDL_GetDisplayBounds(i, &monitors[i]);
	const SDL_Point smallest = WindowPlace::smallest(s_firstSize, monitors);
	if (xdg_toplevel* const window = desktopOf(s_game).info.wl.xdg_toplevel)
		wl_proxy_marshal(reinterpret_cast<wl_proxy*>(window), setMinSize, smallest.x, smallest.y);
}
} // namespace

void WaylandWindow::watch(SDL_Window* window) {
	s_game = nullptr;
	s_asked = nullptr;
	s_isHidden = false;
	const SDL_SysWMinfo desktop = desktopOf(window);
	if (desktop.subsystem != SDL_SYSWM_WAYLAND) return;
	s_game = window;
	SDL_GetWindowSize(window, &s_firstSize.x, &s_firstSize.y);
	s_display = desktop.info.wl.display;
	s_answers = wl_display_create_queue(s_display);
	s_surface = static_cast<wl_surface*>(wl_proxy_create_wrapper(desktop.info.wl.surface));
	wl_proxy_set_queue(reinterpret_cast<wl_proxy*>(s_surface), s_answers);
}

void WaylandWindow::listen() {
	if (!s_asked) return;
	++s_framesWaited;
	s_isHidden |= isLate();
	wl_display_dispatch_queue_pending(s_display, s_answers);
}

void WaylandWindow::ask() {
	if (!s_game) return;
	setSmallestSize();
	if (s_asked) return;
	s_framesWaited = 0;
	s_asked = wl_surface_frame(s_surface);
	wl_callback_add_listener(s_asked, &answer, nullptr);
}

void WaylandWindow::forget() {
	if (s_asked) wl_callback_destroy(std::exchange(s_asked, nullptr));
}

bool WaylandWindow::isHidden() { return s_isHidden; }

bool WaylandWindow::wantsPicture() { return s_game && !s_asked; }
