// The only source that is compiled by itself, and so no .cpp, which are compiled some at a time: SDL_syswm.h brings
// X11's header along, which would take names such as Screen and None from all that follows.
#include "engine/draw/XWindow.h"

#include "engine/base/Log.h"
#include "engine/draw/WindowPlace.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/extensions/Xrandr.h>

#include <algorithm>

namespace {
// The smallest in which names can be read. Two with their frames fit beside each other on a full HD display.
constexpr int readableWidth = 940, readableHeight = 540;
bool isReadable(const SDL_Rect& place) { return place.w >= readableWidth && place.h >= readableHeight; }

SDL_Window* s_game = nullptr;
Display* s_display = nullptr; // none on other desktops
Window s_window = 0;
bool s_isCovered = false;
int s_width = 0, s_height = 0;

int tellError(Display* display, XErrorEvent* error) {
	char reason[200];
	XGetErrorText(display, error->error_code, reason, sizeof reason);
	Log::warning("the display refuses a request: ", reason);
	return 0;
}

// Something that the desktop notes on a window.
std::vector<long> note(Window window, const char* name) {
	Atom type;
	int bits = 0;
	unsigned long count = 0, more;
	unsigned char* data = nullptr;
	XGetWindowProperty(s_display, window, XInternAtom(s_display, name, False), 0, 100, False, AnyPropertyType, &type,
	                   &bits, &count, &more, &data);
	std::vector<long> values;
	if (bits == 32) values.assign(reinterpret_cast<long*>(data), reinterpret_cast<long*>(data) + count);
	if (data) XFree(data);
	return values;
}

// Whether the desktop notes one of these states on the window.
bool isAny(std::initializer_list<const char*> states) {
	const std::vector<long> now = note(s_window, "_NET_WM_STATE");
	return std::ranges::any_of(states, [&](const char* state) {
		return std::ranges::count(now, static_cast<long>(XInternAtom(s_display, state, False))) > 0;
	});
}

std::vector<SDL_Rect> allMonitors() {
	int count = 0;
	XRRMonitorInfo* const found = XRRGetMonitors(s_display, DefaultRootWindow(s_display), True, &count);
	std::vector<SDL_Rect> monitors;
	for (int i = 0; i < count; ++i) monitors.push_back({found[i].x, found[i].y, found[i].width, found[i].height});
	if (found) XRRFreeMonitors(found);
	return monitors;
}

SDL_Rect common(const SDL_Rect& one, const SDL_Rect& other) {
	SDL_Rect both;
	return SDL_IntersectRect(&one, &other, &both) ? both : SDL_Rect{};
}

// What a monitor has for windows beside its panels.
SDL_Rect freePart(const SDL_Rect& monitor) {
	const std::vector<long> area = note(DefaultRootWindow(s_display), "_NET_WORKAREA");
	if (area.size() < 4) return monitor;
	return common(monitor, {int(area[0]), int(area[1]), int(area[2]), int(area[3])});
}

SDL_Rect withoutFrame(const SDL_Rect& window) {
	int top = 0, left = 0, bottom = 0, right = 0;
	SDL_GetWindowBordersSize(s_game, &top, &left, &bottom, &right);
	return {window.x + left, window.y + top, window.w - left - right, window.h - top - bottom};
}

SDL_Rect currentPlace() {
	SDL_Rect place{0, 0, s_width, s_height};
	Window child;
	XTranslateCoordinates(s_display, s_window, DefaultRootWindow(s_display), 0, 0, &place.x, &place.y, &child);
	return place;
}

// SDL would bring the window to the front with it.
void setSmallestSize(int width, int height) {
	XSizeHints hints{};
	long given;
	XGetWMNormalHints(s_display, s_window, &hints, &given);
	if (hints.min_width == width && hints.min_height == height) return;
	hints.flags |= PMinSize;
	hints.min_width = width;
	hints.min_height = height;
	XSetWMNormalHints(s_display, s_window, &hints);
}

void moveTo(const SDL_Rect& place) {
	int top = 0, left = 0;
	SDL_GetWindowBordersSize(s_game, &top, &left, nullptr, nullptr);
	XMoveResizeWindow(s_display, s_window, place.x - left, place.y - top, place.w, place.h);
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
	static WindowPlace s_place;
	const std::vector<SDL_Rect> monitors = allMonitors();
	if (monitors.empty()) return;
	const SDL_Rect place = currentPlace();
	const SDL_Rect monitor = *std::ranges::max_element(monitors, {}, [&](const SDL_Rect& each) {
		const SDL_Rect seen = common(each, place);
		return seen.w * seen.h;
	});
	// A panel between two monitors can leave nothing of one of them. Then it lies over the windows.
	const SDL_Rect part = freePart(monitor), least{0, 0, monitor.w / 3, monitor.h / 3};
	const bool isFree = part.w >= least.w && part.h >= least.h;
	const SDL_Rect room = withoutFrame(isFree ? part : monitor);

	const bool isFilling = isAny({"_NET_WM_STATE_MAXIMIZED_HORZ", "_NET_WM_STATE_FULLSCREEN"});
	const bool isArranged = isFilling || isAny({"_NET_WM_STATE_MAXIMIZED_VERT"});
	// A maximised window must be able to become small, or some desktops let go of it when a keyboard appears on the
	// screen; but where they have no place for it they would make it a single pixel high.
	if (isReadable(room) && (isArranged ? !isFree : isReadable(place)))
		setSmallestSize(readableWidth, readableHeight);
	else if (isArranged)
		setSmallestSize(std::min(least.w, readableWidth), std::min(least.h, readableHeight));
	else
		setSmallestSize(1, 1);

	if (isFilling) return; // the desktop keeps it on the displays
	const SDL_Rect wanted = s_place.follow(place, monitors, room);
	if (!SDL_RectEquals(&wanted, &place)) moveTo(wanted);
}
