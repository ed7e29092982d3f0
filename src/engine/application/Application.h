#pragma once

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

#include <string>

// The program while it runs: its screen, its sound and its frames.
class Application {
public:
	Application(const std::string& title, int width, int height, Screen::Place place);
	~Application();

	// Runs frames at the pace of a clock until the window is closed or someone quits.
	void run();
	// One frame: what the player did, a step of the world, its picture. A frame that comes late may go undrawn.
	void frame(bool drawn = true);

	// Ends the program after this frame.
	static void quit() { s_quits = true; }
	static bool isQuitting() { return s_quits; }
	// Draws the world as it is at this moment and gives a part of the screen. The player sees nothing of that: the
	// frame's own picture is drawn over it. Empty where there is no screen.
	static Picture photograph(Rect part);
	Screen& screen() { return m_screen; }

private:
	void takeEvents();

	Screen m_screen;
	Renderer m_renderer{m_screen};
	static inline Application* s_running = nullptr;
	static inline bool s_quits = false;
};
