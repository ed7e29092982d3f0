#include "frame/screens/PCInputManager.h"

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
	if (shortcut.opens.isSet()) shortcut.opens->Show();
	shortcut.press();
}
} // namespace

void PCInputManager::update() {
	const Ref<Window> top = ScreenStack::instance().top();
	if (!top) return;
	const Shortcut *own = pressedAmong(top->keys()), *global = pressedAmong(m_shortcuts);
	if ((!own && !global) || SceneLoading::instance().isLoading()) return;
	if (KeyLocks::intercept((own ? own : global)->key)) return;
	own ? follow(*own) : takeGlobal(*global, *top);
}

void PCInputManager::takeGlobal(const Shortcut& shortcut, Window& top) const {
	if (shortcut.opens.ifMade().get() == &top) return top.Back();
	if (top.allowsGlobalKeys()) follow(shortcut);
}
