// Compiled by itself, and so no .cpp, which are compiled some at a time: SDL_syswm.h brings
// X11's header along, which would take names such as Screen and None from all that follows.
#include "engine/draw/XWindow.h"

#include "engine/base/Log.h"
#include "engine/draw/WindowPlace.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xatom.h>
#include <X11/extensions/Xrandr.h>

#include <algorithm>
#include <utility>

namespace {
SDL_Window* s_game = nullptr;
Display* s_display = nullptr; // none on other desktops
Window s_window = 0;
bool s_isCovered = false;
int s_width = 0, s_height = 0;

int tellError(Display* display, XErrorEvent* error) {
	static int s_told = 0; // a driver may ask for the same thing in every frame
	if (std::exchange(s_told, error->error_code) == error->error_code) return 0;
	char reason[200];
	XGetErrorText(display, error->error_code, reason, sizeof reason);
	Log::warning("the display refuses a request: ", reason);
	return 0;
}

Monitors allMonitors() {
	int count = 0;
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

// What names can be read in. But it must fit beside another window and above a keyboard on the screen, and nothing may
// grow by it. SDL would bring the window to the front as well.
void setSmallestSize(const Monitors& monitors) {
	int width = std::min(940, s_width), height = std::min(540, s_height);
	for (const SDL_Rect& monitor : monitors) {
		width = std::min(width, monitor.w / 2);
		height = std::min(height, monitor.h / 2);
	}
	XSizeHints hints{};
	long given;
	XGetWMNormalHints(s_display, s_window, &hints, &given);
	hints.flags |= PMinSize;
	hints.min_width = width;
	hints.min_height = height;
	XSetWMNormalHints(s_display, s_window, &hints);
}

void keepOnMonitors(const Monitors& before, const Monitors& monitors) {
	static WindowPlace s_place;
	int top = 0, left = 0, bottom = 0, right = 0;
	SDL_GetWindowBordersSize(s_game, &top, &left, &bottom, &right);
	SDL_Rect place{0, 0, s_width + left + right, s_height + top + bottom};
	Window child;
	XTranslateCoordinates(s_display, s_window, DefaultRootWindow(s_display), -left, -top, &place.x, &place.y, &child);
	const SDL_Rect monitor = *std::ranges::max_element(monitors, {}, [&](const SDL_Rect& each) {
		const SDL_Rect seen = common(each, place);
		return seen.w * seen.h;
	});
	const SDL_Rect wanted = s_place.follow(place, before, monitors, roomOn(monitor));
	if (!SDL_RectEquals(&wanted, &place))
		XMoveResizeWindow(s_display, s_window, wanted.x, wanted.y, wanted.w - left - right, wanted.h - top - bottom);
}
} // namespace

void XWindow::surviveErrors() { XSetErrorHandler(tellError); }

void XWindow::watch(SDL_Window* window) {
	s_display = nullptr;
	s_isCovered = false;
	s_width = s_height = 0;
	SDL_SysWMinfo desktop;
	SDL_VERSION(&desktop.version);
	if (!SDL_GetWindowWMInfo(window, &desktop) || desktop.subsystem != SDL_SYSWM_X11) return;
	XWindowAttributes now;
	if (!XGetWindowAttributes(desktop.info.x11.display, desktop.info.x11.window, &now)) return;
	s_game = window;
	s_display = desktop.info.x11.display;
	s_window = desktop.info.x11.window;
	s_width = now.width;
	s_height = now.height;
	XSelectInput(s_display, s_window, now.your_event_mask | VisibilityChangeMask);
	SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

void XWindow::take(const SDL_Event& event) {
	if (event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11) return;
	const XEvent& told = event.syswm.msg->msg.x11.event;
	if (told.xany.window != s_window) return;
	if (told.type == VisibilityNotify) s_isCovered = told.xvisibility.state == VisibilityFullyObscured;
	if (told.type != ConfigureNotify) return;
	s_width = told.xconfigure.width;
	s_height = told.xconfigure.height;
}

bool XWindow::isCovered() { return s_isCovered; }

void XWindow::readSize(int& width, int& height) {
	if (!s_display) return;
	width = s_width;
	height = s_height;
}

void XWindow::followDisplays() {
	if (!s_display) return;
	static Monitors s_seen, s_followed;
	const Monitors monitors = allMonitors();
	if (monitors.empty()) return;
	if (!areSame(monitors, s_seen)) {
		s_seen = monitors;
		setSmallestSize(monitors);
		if (s_followed.empty()) s_followed = monitors;
		return; // many desktops move their windows themselves, a moment later
	}
	constexpr auto keptByDesktop = SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MINIMIZED;
	if (areSame(monitors, s_followed) || SDL_GetWindowFlags(s_game) & keptByDesktop) return;
	keepOnMonitors(std::exchange(s_followed, monitors), monitors);
}
