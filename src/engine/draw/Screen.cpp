#include "engine/draw/Screen.h"

#include "engine/base/Text.h"
#include "engine/draw/WaylandWindow.h"
#include "engine/draw/XWindow.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace {
// What drawing needs at run time besides what the program is linked with, and the package that brings it.
struct Library {
	const char *file, *package;
};
constexpr Library libraries[] = {{"libEGL.so.1", "libegl1"}, {"libGLESv2.so.2", "libgles2"}};
constexpr const char* driverPackage = "libgl1-mesa-dri";

std::string missingPackage() {
	for (const auto& [file, package] : libraries) {
		void* found = SDL_LoadObject(file);
		if (!found) return package;
		SDL_UnloadObject(found);
	}
	return driverPackage;
}

// What a driver has that lacks OpenGL ES 3; empty where none answers at all.
std::string olderVersion() {
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
	SDL_Window* window = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
	SDL_GLContext context = window ? SDL_GL_CreateContext(window) : nullptr;
	const std::string version = context ? reinterpret_cast<const char*>(glGetString(GL_VERSION)) : "";
	if (context) SDL_GL_DeleteContext(context);
	if (window) SDL_DestroyWindow(window);
	return version;
}

bool startVideo() {
	SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // the game is left open for hours
	// Where SDL is a layer over its next version, it would count a window in the pixels of a fine display.
	SDL_SetHintWithPriority("SDL_VIDEO_WAYLAND_SCALE_TO_DISPLAY", "0", SDL_HINT_OVERRIDE);
	// There it would also take a quick tap twice under window managers that look at each press first: from the mouse
	// and, later, from the pointer.
	SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
	XWindow::surviveErrors();
	if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) return true;
	SDL_SetHint(SDL_HINT_VIDEO_X11_XRANDR, "0"); // all monitors may be off, and there is still room for windows
	return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

// What the first display has for windows.
SDL_Rect roomForWindows() {
	constexpr SDL_Rect usual{0, 0, 1920, 1080};
	SDL_Rect room = usual;
	SDL_GetDisplayUsableBounds(0, &room);
	if (SDL_RectEmpty(&room)) SDL_GetDisplayBounds(0, &room); // a panel lies between two displays
	return std::max(room.w, room.h) < 640 ? usual : room;     // a server whose monitors are all off has next to none
}

// The surface holds colours multiplied by their opacity.
void divideByOpacity(Pixel& pixel) {
	if (pixel.a == 0 || pixel.a == 255) return;
	const auto part = [&](int value) { return static_cast<std::uint8_t>(std::min(255, value * 255 / pixel.a)); };
	pixel = {part(pixel.r), part(pixel.g), part(pixel.b), pixel.a};
}
} // namespace

bool Screen::hasDisplay() {
	const auto set = [](const char* name) {
		const char* value = std::getenv(name);
		return value && *value;
	};
	if (!set("DISPLAY") && !set("WAYLAND_DISPLAY")) return false;
	// The library draws in memory, without a word, when nobody answers there.
	if (!startVideo()) return false;
	const std::string driver = SDL_GetCurrentVideoDriver();
	const bool isSeen = driver == "x11" || driver == "wayland";
	// Stays connected: some displays start anew when their last program leaves, and wouldn't answer the game's window.
	if (!isSeen) SDL_QuitSubSystem(SDL_INIT_VIDEO);
	return isSeen;
}

Screen::Screen(const std::string& title, int width, int height, Place place)
    : m_place(place), m_width(std::max(width, 1)), m_height(std::max(height, 1)) {
	if (place == Place::Memory) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
	if (startVideo()) {
		open(title);
		// An X server may lack the usual way to its driver and have this one.
		if (!m_context && SDL_GetCurrentVideoDriver() == std::string_view("x11")) {
			SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
			if (m_window) SDL_DestroyWindow(std::exchange(m_window, nullptr));
			if (SDL_VideoInit(nullptr) == 0) open(title);
		}
	}
	if (!m_context) {
		const std::string reason = SDL_GetError(), older = olderVersion();
		close();
		if (!older.empty())
			throw ScreenError(joined("Can't draw: the graphics driver is too old. It has ", older,
			                         ", and the game needs OpenGL ES 3."));
		throw ScreenError(joined("Can't draw: no OpenGL ES 3 driver answers (", reason, "). Install the package ",
		                         missingPackage(), "."));
	}
	SDL_GL_SetSwapInterval(0); // the game keeps its own pace
	XWindow::watch(m_window);
	WaylandWindow::watch(m_window);
	makeSurface();
	followWindow();
	s_current = this;
}

Screen::~Screen() { close(); }

void Screen::open(const std::string& title) {
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
	if (m_place == Place::Window)
		openWindow(title);
	else
		m_window = SDL_CreateWindow(title.c_str(), 0, 0, m_width, m_height, SDL_WINDOW_OPENGL);
	if (m_window) m_context = SDL_GL_CreateContext(m_window);
}

void Screen::openWindow(const std::string& title) {
	constexpr int titleHeight = 40, centred = SDL_WINDOWPOS_CENTERED;
	const float scale = XWindow::scale();
	const int width = std::lround(m_width * scale), height = std::lround(m_height * scale);
	const SDL_Rect room = roomForWindows();
	m_isTooLarge = room.w < width || room.h < height + titleHeight * scale;
	m_window = SDL_CreateWindow(title.c_str(), centred, centred, std::min(width, room.w), std::min(height, room.h),
	                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

void Screen::close() {
	if (s_current == this) s_current = nullptr;
	if (m_context) SDL_GL_DeleteContext(m_context);
	if (m_window) SDL_DestroyWindow(m_window);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Screen::makeSurface() {
	if (!m_surface) {
		glGenFramebuffers(1, &m_surface);
		glGenRenderbuffers(1, &m_pixels);
	}
	glBindRenderbuffer(GL_RENDERBUFFER, m_pixels);
	glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, m_width, m_height);
	glBindFramebuffer(GL_FRAMEBUFFER, m_surface);
	glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, m_pixels);
	clear(Color::black);
	renew();
}

void Screen::resize(int width, int height) {
	width = std::max(width, 1);
	height = std::max(height, 1);
	if (width == m_width && height == m_height) return;
	m_width = width;
	m_height = height;
	// A window has its size already, which the desktop may have made smaller than the game would ask for.
	if (m_place == Place::Memory) SDL_SetWindowSize(m_window, width, height);
	makeSurface();
}

void Screen::followWindow() {
	if (m_place == Place::Memory) return;
	int width = m_width, height = m_height;
	SDL_GL_GetDrawableSize(m_window, &width, &height);
	XWindow::listen();
	WaylandWindow::listen();
	XWindow::readSize(width, height);
	resize(width, height);
	constexpr int framesBetweenLooks = 30;
	static int s_frames = 0;
	if (++s_frames % framesBetweenLooks == 0) XWindow::followDisplays();
}

float Screen::pixelsPerWindowUnit() const {
	int pixels = 1, units = 1;
	SDL_GL_GetDrawableSize(m_window, &pixels, nullptr);
	SDL_GetWindowSize(m_window, &units, nullptr);
	return static_cast<float>(pixels) / std::max(units, 1);
}

void Screen::setIcon(Picture icon) {
	constexpr int bytesPerPixel = sizeof(Pixel);
	SDL_Surface* surface =
	    SDL_CreateRGBSurfaceWithFormatFrom(icon.pixels(), icon.width(), icon.height(), 8 * bytesPerPixel,
	                                       icon.width() * bytesPerPixel, SDL_PIXELFORMAT_RGBA32);
	SDL_SetWindowIcon(m_window, surface);
	SDL_FreeSurface(surface);
}

void Screen::toggleFullScreen() {
	const auto now = SDL_GetWindowFlags(m_window);
	const bool leaves = now & SDL_WINDOW_FULLSCREEN;
	SDL_SetWindowFullscreen(m_window, leaves ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
	// Some desktops forget meanwhile that the window was maximised.
	if (!leaves) m_wasMaximized = now & SDL_WINDOW_MAXIMIZED;
	if (leaves && m_wasMaximized) SDL_MaximizeWindow(m_window);
}

bool Screen::isShown() const {
	const bool isPutAway = SDL_GetWindowFlags(m_window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
	return !isPutAway && !XWindow::isCovered() && !WaylandWindow::isHidden();
}

bool Screen::wantsPicture() const { return isShown() || WaylandWindow::wantsPicture(); }

void Screen::target() const {
	glBindFramebuffer(GL_FRAMEBUFFER, m_surface);
	glViewport(0, 0, m_width, m_height);
}

void Screen::clear(Color color) {
	target();
	glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
	glClear(GL_COLOR_BUFFER_BIT);
	m_isNew = true;
}

// Desktops take a moment to follow what they have told of.
void Screen::renew() {
	m_framesToRenew = 5;
	WaylandWindow::forget();
}

void Screen::present() {
	const bool isNew = std::exchange(m_isNew, false);
	if (!isNew && !isLost()) return;
	if (isNew && isLost()) --m_framesToRenew;
	if (m_place == Place::Memory) return;
	glBindFramebuffer(GL_READ_FRAMEBUFFER, m_surface);
	glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
	glBlitFramebuffer(0, 0, m_width, m_height, 0, 0, m_width, m_height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
	WaylandWindow::ask();
	SDL_GL_SwapWindow(m_window);
	// Not before the first picture: then some desktops give it the room of their panels, too, or end the program.
	if (std::exchange(m_isTooLarge, false)) SDL_MaximizeWindow(m_window);
}

Picture Screen::picture(Rect part) const {
	const auto whole = [](float edge) { return static_cast<int>(std::lround(edge)); };
	const int left = whole(part.x), bottom = whole(part.y);
	Picture picture(whole(part.right()) - left, whole(part.top()) - bottom);
	const int fromX = std::max(left, 0), toX = std::min(left + picture.width(), m_width);
	const int fromY = std::max(bottom, 0), toY = std::min(bottom + picture.height(), m_height);
	if (fromX >= toX || fromY >= toY) return picture;

	std::vector<Pixel> pixels(static_cast<std::size_t>(toX - fromX) * (toY - fromY));
	glBindFramebuffer(GL_READ_FRAMEBUFFER, m_surface);
	glReadPixels(fromX, fromY, toX - fromX, toY - fromY, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
	std::ranges::for_each(pixels, divideByOpacity);
	for (int y = fromY; y < toY; ++y) // the card's rows run upward
		std::copy_n(&pixels[static_cast<std::size_t>(y - fromY) * (toX - fromX)], toX - fromX,
		            &picture.at(fromX - left, picture.height() - 1 - (y - bottom)));
	return picture;
}
