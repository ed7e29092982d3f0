/*
 * Ties a window's being shown to its place on the ScreenStack. Joining and leaving hang on enabled
 * and disabled, not on Show and Hide, so a window that is shown or hidden by other means is kept
 * in step as well.
 */
#include "frame/screens/Window.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/Raycaster.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"

LISTED(Window)

void Window::Show() {
	if (isOpen()) return ScreenStack::instance().bringToFront(*this);
	object()->setActive(true);
	SoundManager::instance().Play(m_openSound);
}

void Window::Hide() {
	// Read before the object is hidden, as it would be false afterwards. A second Hide therefore
	// plays no sound and raises no OnClosed.
	const bool wasOpen = isOpen();
	object()->setActive(false);
	if (!wasOpen) return;
	SoundManager::instance().Play(m_closeSound);
	if (m_isForOneLook) {
		SceneCopies::forget(object());
		destroy(object());
	}
	OnClosed();
}

bool Window::isOnTop() const { return ScreenStack::instance().top().get() == this; }

void Window::setState(StateEnum state) {
	m_state = state;
	// A closed window only keeps the state for when it is opened.
	if (isOpen()) ScreenStack::instance().apply();
}

int Window::order() const { return find<Canvas>()->order(); }

void Window::enabled() {
	ScreenStack::instance().bringToFront(*this);
	opened();
}

void Window::disabled() {
	ScreenStack::instance().remove(*this);
	closed();
}

SortingLayer Window::sortingLayer() const { return find<Canvas>()->sortingLayer(); }

void Window::place(int order, bool takesInput) {
	find<Canvas>()->setOrder(order);
	find<Raycaster>()->setEnabled(takesInput);
}
