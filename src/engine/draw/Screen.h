#pragma once

#include "engine/base/Color.h"
#include "engine/draw/Picture.h"

#include <stdexcept>
#include <string>

struct SDL_Window;

// Says what is missing and, where a package brings it, its name.
struct ScreenError : std::runtime_error {
	using std::runtime_error::runtime_error;
};

// The surface that everything is drawn on: a window, or pixels in memory where nobody looks. There is one at a
// time. Points on it are in pixels from its lower left corner.
class Screen {
public:
	enum class Place { Window, Memory };

	Screen(const std::string& title, int width, int height, Place place = Place::Window);
	~Screen();
	Screen(const Screen&) = delete;
	Screen& operator=(const Screen&) = delete;

	// The open screen, or null.
	static Screen* current() { return s_current; }
	// The size of the open screen in pixels, or that of a full HD one where nothing is drawn.
	static Vec2 size() { return s_current ? s_current->area().size() : Vec2{1920, 1080}; }
	// Whether this session has a display that a window could open on.
	static bool hasDisplay();

	int width() const { return m_width; }
	int height() const { return m_height; }
	Rect area() const { return {0, 0, static_cast<float>(m_width), static_cast<float>(m_height)}; }
	// What a window of any shape shows whole, in units of a canvas. One of another shape shows more.
	static constexpr Vec2 canvasSize{1920, 1080};
	static float pixelsPerCanvasUnit() { return std::min(size().x / canvasSize.x, size().y / canvasSize.y); }
	SDL_Window* window() const { return m_window; }
	void resize(int width, int height);
	// Takes the size that the window has now. To be called in every frame.
	void followWindow();
	// How many pixels are one of the units in which the desktop tells of places in the window.
	float pixelsPerWindowUnit() const;
	// What the desktop shows for the window.
	void setIcon(Picture icon);
	// Fills the display, or goes back into its window.
	void toggleFullScreen();
	// False while the window is put away, or behind others on a desktop that tells.
	bool isShown() const;
	// Whether the desktop can use a picture: of a shown window, or of one that may be shown again.
	bool wantsPicture() const;

	void clear(Color color);
	// Shows what was drawn, unless the window does already. It stays readable afterwards.
	void present();
	// Something has happened to the window, which may have lost what it showed.
	void renew();
	// Whether the next picture has to be painted even if it looks like the last one.
	bool isLost() const { return m_framesToRenew > 0; }
	Picture picture() const { return picture(area()); }
	// What lies outside the screen reads as clear.
	Picture picture(Rect part) const;

	// Makes the graphics card draw here, after it was made to draw elsewhere.
	void target() const;

private:
	void open(const std::string& title);
	void openWindow(const std::string& title);
	void close();
	void makeSurface();

	inline static Screen* s_current = nullptr;
	Place m_place;
	SDL_Window* m_window = nullptr;
	void* m_context = nullptr;
	// Everything is drawn into a surface of our own, since a window's pixels can be lost at any time.
	unsigned m_surface = 0, m_pixels = 0;
	int m_width, m_height;
	int m_framesToRenew = 0;
	bool m_isTooLarge = false;   // for a window on this display, which it fills instead
	bool m_wasMaximized = false; // before it filled the display by the player's wish
	bool m_isNew = false;        // not yet shown in the window
};
