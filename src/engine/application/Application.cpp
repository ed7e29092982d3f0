#include "engine/application/Application.h"

#include "engine/application/Input.h"
#include "engine/base/HeldClock.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Painter.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/sound/Mixer.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <limits>
#include <thread>

namespace {
constexpr int fewestPictures = 3; // a second, at which the game still keeps its speed

bool asksForFullScreen(const SDL_Event& event) {
	if (event.type != SDL_KEYDOWN || event.key.repeat) return false;
	const SDL_Keysym& key = event.key.keysym;
	return key.sym == SDLK_F11 || (key.sym == SDLK_RETURN && key.mod & KMOD_ALT);
}

// How many frames in a row may go undrawn. While another program is used, whose window may cover the game without the
// desktop telling, 30 pictures a second do.
int mostUndrawn(const Screen& screen, bool isLate) {
	const bool hasFocus = SDL_GetWindowFlags(screen.window()) & SDL_WINDOW_INPUT_FOCUS;
	return isLate ? Time::framesPerSecond() / fewestPictures - 1 : !hasFocus && Time::framesPerSecond() > 30 ? 1 : 0;
}
} // namespace

Application::Application(const std::string& title, int width, int height, Screen::Place place)
    : m_screen(title, width, height, place) {
	s_running = this;
	s_quits = false;
	SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that brings the window to the front counts
	SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // what is being composed comes whole, however long
	SDL_StopTextInput(); // input methods would swallow the game's keys; text fields ask for them
	if (place == Screen::Place::Window) Mixer::open();
}

Application::~Application() {
	s_running = nullptr;
	Mixer::close();
}

Picture Application::photograph(Rect part) {
	if (!s_running) return {};
	Painter::setWaits(true);
	s_running->m_renderer.draw();
	Painter::setWaits(false);
	return s_running->m_screen.picture(part);
}

void Application::run() {
	using Clock = std::chrono::steady_clock;
	constexpr std::chrono::milliseconds patience(100); // of who waits for an answer, after the last picture
	auto due = Clock::now(), seen = due;
	int undrawn = std::numeric_limits<int>::max(); // the first picture comes at once
	while (!s_quits) {
		takeEvents();
		due += std::chrono::nanoseconds(1'000'000'000 / Time::framesPerSecond());
		// A computer that is too slow for the steps alone never catches up, and still draws.
		const auto now = Clock::now();
		const bool isLate = now > due && now < seen + patience;
		undrawn = undrawn < mostUndrawn(m_screen, isLate) ? undrawn + 1 : 0;
		frame(undrawn == 0 && m_screen.wantsPicture());
		if (undrawn == 0) seen = Clock::now();
		// After a long halt, such as a machine that slept, the game goes on from where it was.
		due = std::max(due, Clock::now() - std::chrono::milliseconds(1000 / fewestPictures));
		std::this_thread::sleep_until(due);
	}
	World::quit();
	Preferences::instance().flush();
	Preferences::secrets().flush();
}

void Application::frame(bool drawn) {
	const HeldClock moment;
	Input::startFrame();
	Interface::step();
	World::step();
	if (drawn) m_renderer.draw();
	World::finishFrame();
	if (drawn) m_screen.present();
}

void Application::takeEvents() {
	for (SDL_Event event; SDL_PollEvent(&event);) {
		if (asksForFullScreen(event)) {
			m_screen.toggleFullScreen();
			continue;
		}
		Input::take(event);
		if (event.type == SDL_QUIT) quit();
		if (event.type != SDL_WINDOWEVENT) continue;
		m_screen.renew();
		Mixer::setMuted(SDL_GetWindowFlags(m_screen.window()) & SDL_WINDOW_MINIMIZED);
		switch (event.window.event) {
		case SDL_WINDOWEVENT_FOCUS_GAINED:
			World::setFocus(true);
			break;
		case SDL_WINDOWEVENT_FOCUS_LOST:
			World::setFocus(false);
			break;
		default:
			break;
		}
	}
	m_screen.followWindow();
}
