// Compiled by itself, like XWindow.cc.
#include "engine/draw/WindowCall.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <wayland-client.h>

#include <string_view>

namespace {
void bringToFrontOnX(Display* display, Window window) {
	// In this message the first number tells who asks: 1 is an ordinary application, 2 a tool that
	// acts directly for the user.
	constexpr long wishOfThePlayer = 2;
	XEvent request{};
	request.xclient.type = ClientMessage;
	request.xclient.window = window;
	request.xclient.message_type = XInternAtom(display, "_NET_ACTIVE_WINDOW", False);
	request.xclient.format = 32;
	request.xclient.data.l[0] = wishOfThePlayer;
	// Goes to the root window with both masks, because the window manager listens there.
	XSendEvent(display, DefaultRootWindow(display), False, SubstructureNotifyMask | SubstructureRedirectMask, &request);
	XFlush(display);
}

// The part of the protocol "xdg_activation_v1" that takes a token.
const wl_interface* activated[] = {nullptr, &wl_surface_interface};
// Positions in activationRequests, which go over the wire as they are: reordering that table would
// send other requests.
constexpr int destroy = 0, activate = 2;
const wl_message activationRequests[] = {
    {"destroy", "", nullptr}, {"get_activation_token", "n", activated}, {"activate", "so", activated}};
const wl_interface activationInterface{"xdg_activation_v1", 1, 3, activationRequests, 0, nullptr};

// Runs once for each global that the desktop announces; without a match the caller's pointer stays
// null.
void find(void* activation, wl_registry* registry, unsigned name, const char* interface, unsigned) {
	if (interface == std::string_view(activationInterface.name))
		*static_cast<wl_proxy**>(activation) =
		    static_cast<wl_proxy*>(wl_registry_bind(registry, name, &activationInterface, 1));
}
constexpr wl_registry_listener finder{find, [](void*, wl_registry*, unsigned) {}};

void bringToFrontOnWayland(wl_display* display, wl_surface* surface, const std::string& token) {
	// SDL reads its own events, so what is asked here is answered in a queue of its own.
	wl_event_queue* const queue = wl_display_create_queue(display);
	// The registry inherits the queue of the proxy that creates it. Through a wrapper, SDL's own
	// display proxy keeps its queue.
	auto* const asked = static_cast<wl_display*>(wl_proxy_create_wrapper(display));
	wl_proxy_set_queue(reinterpret_cast<wl_proxy*>(asked), queue);
	wl_registry* const registry = wl_display_get_registry(asked);
	wl_proxy* activation = nullptr;
	wl_registry_add_listener(registry, &finder, &activation);
	// Blocks until the desktop has announced its globals, so find has run by the next line.
	wl_display_roundtrip_queue(display, queue);
	if (activation) {
		wl_proxy_marshal(activation, activate, token.c_str(), surface);
		// Tells the desktop to drop its object; the next call frees only this side's proxy.
		wl_proxy_marshal(activation, destroy);
		wl_proxy_destroy(activation);
	}
	// Whatever is attached to the queue has to go before the queue itself.
	wl_registry_destroy(registry);
	wl_proxy_wrapper_destroy(asked);
	wl_event_queue_destroy(queue);
	wl_display_flush(display);
}
} // namespace

void WindowCall::bringToFront(SDL_Window* window, const std::string& token) {
	SDL_SysWMinfo desktop;
	SDL_VERSION(&desktop.version);
	// SDL checks the version set above before it fills in the rest.
	if (!SDL_GetWindowWMInfo(window, &desktop)) return;
	if (desktop.subsystem == SDL_SYSWM_X11) bringToFrontOnX(desktop.info.x11.display, desktop.info.x11.window);
	if (desktop.subsystem == SDL_SYSWM_WAYLAND)
		bringToFrontOnWayland(desktop.info.wl.display, desktop.info.wl.surface, token);
}
