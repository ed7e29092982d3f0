// The only source that is compiled by itself, and so no .cpp, which are compiled some at a time: SDL_syswm.h brings
// X11's header along, which would take names such as Screen and None from all that follows.
#include "engine/draw/WindowCover.h"

#include <SDL_events.h>
#include <SDL_syswm.h>

void WindowCover::watch(SDL_Window* window) {
	s_isWhole = false;
	SDL_SysWMinfo desktop;
	SDL_VERSION(&desktop.version);
	if (!SDL_GetWindowWMInfo(window, &desktop) || desktop.subsystem != SDL_SYSWM_X11) return;
	const auto [display, id] = desktop.info.x11;
	XWindowAttributes now;
	if (!XGetWindowAttributes(display, id, &now)) return;
	XSelectInput(display, id, now.your_event_mask | VisibilityChangeMask);
	SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

void WindowCover::take(const SDL_Event& event) {
	if (event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11) return;
	const XEvent& told = event.syswm.msg->msg.x11.event;
	if (told.type == VisibilityNotify) s_isWhole = told.xvisibility.state == VisibilityFullyObscured;
}
