#pragma once

#include "engine/application/Input.h"
#include "engine/scene/Calls.h"

// The keys that open a screen from the main hall.
class PCInputManager : public Component {
	void update() override;

	struct Shortcut {
		Key key = Key::None;
		Calls press;

		FIELDS(Shortcut, key, press)
	};
	std::vector<Shortcut> m_shortcuts;

	FIELDS(PCInputManager, m_shortcuts)
};
