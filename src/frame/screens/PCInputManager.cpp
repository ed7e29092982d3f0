/*
 * Looks in each frame for a pressed shortcut, first among the keys of the window on top and then
 * among the global ones. At most one is followed, and a lock on its key goes before it.
 */
#include "frame/screens/PCInputManager.h"

#include "engine/interface/Interface.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/KeyLocks.h"
#include "frame/screens/ScreenStack.h"

LISTED(PCInputManager)

namespace {
const Shortcut* pressedAmong(const Shortcuts& shortcuts) {
	const auto found = std::ranges::find_if(shortcuts, [](const Shortcut& one) { return Input::pressed(one.key); });
	return found == shortcuts.end() ? nullptr : &*found;
}

void follow(const Shortcut& shortcut) {
	// The window opens first, so press already finds it shown.
	if (shortcut.opens.isSet()) shortcut.opens->Show();
	shortcut.press();
}
} // namespace

void PCInputManager::update() {
	const Ref<Window> top = ScreenStack::instance().top();
	if (!top) return;
	const Shortcut* const own = pressedAmong(top->keys());
	const Shortcut* const pressed = own ? own : pressedAmong(m_shortcuts);
	if (!pressed || SceneLoading::instance().isLoading()) return;
	// The key of a global shortcut also closes its window again, if that is the one on top.
	const bool closes = !own && pressed->opens.ifMade() == top;
	if (!own && !closes && !top->allowsGlobalKeys()) return;
	// Comes after all other tests, since it runs the lock's action and not just a check.
	if (KeyLocks::intercept(pressed->key)) return;
	if (own) return follow(*own); // it may close the window, and nobody has asked for what follows then
	// Lives to the end of the method, and so spans whatever Back or follow does.
	const Interface::Answer answer;
	closes ? top->Back() : follow(*pressed);
}
