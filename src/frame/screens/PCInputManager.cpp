#include "frame/screens/PCInputManager.h"

#include "frame/StateManager.h"

LISTED(PCInputManager)

void PCInputManager::update() {
	if (StateManager::instance().getState() != StateEnum::Mainhall) return;
	for (const Shortcut& shortcut : m_shortcuts) {
		if (Input::pressed(shortcut.key)) return shortcut.press();
	}
}
