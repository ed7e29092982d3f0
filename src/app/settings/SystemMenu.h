#pragma once

#include "frame/menus/MenuPanel.h"

// The settings and all else that is about the game as a whole.
class SystemMenu : public MenuPanel {
public:
	void Hide() override;

	FIELDS(SystemMenu)
};
