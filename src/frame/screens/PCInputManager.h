#pragma once

#include "frame/screens/Shortcut.h"

// Brings a key to the window on top, or else to the shortcuts that work in all scenes.
class PCInputManager : public Component {
	void update() override;

	Shortcuts m_shortcuts;

	FIELDS(PCInputManager, m_shortcuts)
};
