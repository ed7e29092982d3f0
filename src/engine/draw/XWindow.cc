// Compiled by itself, and so no .cpp, which are compiled some at a time: SDL_syswm.h brings X11's header along, which
// would take names such as Screen and None from all that follows.
#include "engine/draw/XWindow.h"

#include "engine/base/Log.h"
#include "engine/draw/WindowPlace.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xatom.h>
#include <X11/extensions/Xrandr.h>

#include <algorithm>
#include <cstdlib>
#include <string_view>
#include <utility>

namespace {
SDL_Window* s_game = nullptr; // none on other desktops
Window s_window = 0;
bool s_isCovered = false;
int s_width = 0, s_height = 0;
Display* s_display = nullptr;

// A connection of the game's own: what the server tells on SDL's, only SDL may read. It stays open, for any window.
bool connect() {
	const char* const desktop = SDL_GetCurrentVideoDriver();
	if (!desktop || desktop != std::string_view("x11")) return false;
	if (!s_display) s_display = XOpenDisplay(nullptr);
	return s_display;
}

int tellError(Display* display, XErrorEvent* error) {
	static int s_told = 0; // a driver may ask for the same thing in every frame
	if (std::exchange(s_told, error->error_code) == error->error_code) return 0;
	char reason[200];
	XGetErrorText(display, error->error_code, reason, sizeof reason);
	Log::warning("the display refuses a request: ", reason);
	return 0;
}

Monitors allMonitors() {
	int event, error, count = 0;
	if (!XRRQueryExtension(s_display, &event, &error)) { // then they stay as they are
		const int screen = DefaultScreen(s_display);
		return {{0, 0, DisplayWidth(s_display, screen), DisplayHeight(s_display, screen)}};
	}
	XRRMonitorInfo* const found = XRRGetMonitors(s_display, DefaultRootWindow(s_display), True, &count);
	Monitors monitors;
	for (int i = 0; i < count; ++i) monitors.push_back({found[i].x, found[i].y, found[i].width, found[i].height});
	if (found) XRRFreeMonitors(found);
	return monitors;
}

bool areSame(const Monitors& some, const Monitors& others) {
	return std::ranges::equal(some, others,
	                          [](const SDL_Rect& a, const SDL_Rect& b) { return SDL_RectEquals(&a, &b); });
}

SDL_Rect common(const SDL_Rect& one, const SDL_Rect& other) {
	SDL_Rect both;
	return SDL_IntersectRect(&one, &other, &both) ? both : SDL_Rect{};
}

// What a monitor has for windows beside its panels.
SDL_Rect roomOn(const SDL_Rect& monitor) {
	Atom type;
	int bits = 0;
	unsigned long count = 0, more;
	unsigned char* data = nullptr;
	XGetWindowProperty(s_display, DefaultRootWindow(s_display), XInternAtom(s_display, "_NET_WORKAREA", False), 0, 4,
	                   False, XA_CARDINAL, &type, &bits, &count, &more, &data);
	SDL_Rect room = monitor;
	if (const long* area = reinterpret_cast<long*>(data); bits == 32 && count == 4)
		room = common(monitor, {int(area[0]), int(area[1]), int(area[2]), int(area[3])});
	if (data) XFree(data);
	// A panel between two monitors can leave nothing of one of them. Then it lies over the windows.
	return room.h > monitor.h / 2 ? room : monitor;
}

// SDL would bring the window to the front as well.
void setSmallestSize(const Monitors& monitors) {
	const SDL_Point smallest = WindowPlace::smallest({s_width, s_height}, monitors, XWindow::scale());
	XSizeHints hints{};
	long given;
	XGetWMNormalHints(s_display, s_window, &hints, &given);
	hints.flags |= PMinSize;
	hints.min_width = smallest.x;
	hints.min_height = smallest.y;
	XSetWMNormalHints(s_display, s_window, &hints);
}

// With the frame that the desktop draws around it.
SDL_Rect placeNow() {
	int top = 0, left = 0, bottom = 0, right = 0;
	SDL_GetWindowBordersSize(s_game, &top, &left, &bottom, &right);
	SDL_Rect place{0, 0, s_width + left + right, s_height + top + bottom};
	Window child;
	XTranslateCoordinates(s_display, s_window, DefaultRootWindow(s_display), -left, -top, &place.x, &place.y, &child);
	return place;
}

// Answers where it lies then.
SDL_Rect keepOnMonitors(const SDL_Rect& place, const Monitors& before, const Monitors& monitors) {
	static WindowPlace s_follower;
	const SDL_Rect monitor = *std::ranges::max_element(monitors, {}, [&](const SDL_Rect& each) {
		const SDL_Rect seen = common(each, place);
		return seen.w * seen.h;
	});
	const SDL_Rect wanted = s_follower.follow(place, before, monitors, roomOn(monitor)), now = placeNow();
	if (!SDL_RectEquals(&wanted, &now))
		XMoveResizeWindow(s_display, s_window, wanted.x, wanted.y, s_width + wanted.w - now.w,
		                  s_height + wanted.h - now.h);
	return wanted;
}
} // namespace

void XWindow::surviveErrors() { XSetErrorHandler(tellError); }

float XWindow::scale() {
	constexpr float usual = 96;
	const char* const dotsPerInch = connect() ? XGetDefault(s_display, "Xft", "dpi") : nullptr;
	return dotsPerInch ? std::clamp(std::atoi(dotsPerInch) / usual, 1.0f, 4.0f) : 1;
}

void XWindow::watch(SDL_Window* window) {
	s_game = nullptr;
	s_isCovered = false;
	SDL_SysWMinfo desktop;
	SDL_VERSION(&desktop.version);
	if (!connect() || !SDL_GetWindowWMInfo(window, &desktop)) return;
	s_window = desktop.info.x11.window;
	XSync(desktop.info.x11.display, False); // or the server may not know the window yet
	XSelectInput(s_display, s_window, StructureNotifyMask | VisibilityChangeMask);
	XWindowAttributes now;
	if (!XGetWindowAttributes(s_display, s_window, &now)) return;
	s_game = window;
	s_width = now.width;
	s_height = now.height;
}

void XWindow::listen() {
	if (!s_game) return;
	while (XPending(s_display)) {
		XEvent told;
		XNextEvent(s_display, &told);
		if (told.xany.window != s_window) continue; // a window of before
		if (told.type == VisibilityNotify) s_isCovered = told.xvisibility.state == VisibilityFullyObscured;
		if (told.type != ConfigureNotify) continue;
		s_width = told.xconfigure.width;
		s_height = told.xconfigure.height;
	}
}

bool XWindow::isCovered() { return s_isCovered; }

void XWindow::readSize(int& width, int& height) {
	if (!s_game) return;
	width = s_width;
	height = s_height;
}

void XWindow::followDisplays() {
	if (!s_game) return;
	static Monitors s_seen, s_followed;
	static SDL_Rect s_place; // where the window lay on these
	static bool s_wereOff = false;
	const SDL_Rect place = placeNow(); // asked first, since the desktop moves it once the monitors have changed
	const Monitors monitors = allMonitors();
	s_wereOff |= monitors.empty();
	if (s_followed.empty()) {
		s_followed = s_wereOff ? Monitors{place} : monitors; // as if it had been seen whole, so that it will be
		s_place = place;
	}
	if (!areSame(monitors, s_seen)) {
		s_seen = monitors;
		if (!monitors.empty()) setSmallestSize(monitors);
		return; // many desktops move their windows themselves, a moment later
	}
	const auto now = SDL_GetWindowFlags(s_game);
	if (monitors.empty() || now & SDL_WINDOW_MINIMIZED) return;
	if (now & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN)) {
		s_wereOff = false; // the desktop keeps it in its place
		return;
	}
	if (!s_wereOff) s_place = place; // without any monitor, desktops push their windows into a corner
	if (s_wereOff || !areSame(monitors, s_followed)) s_place = keepOnMonitors(s_place, s_followed, monitors);
	s_followed = monitors;
	s_wereOff = false;
}
