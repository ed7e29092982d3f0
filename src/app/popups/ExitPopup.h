#pragma once

#include "frame/screens/Window.h"

// Asks before the game is left.
class ExitPopup : public Window {
public:
	void Show() override;
	void closeGame();

	FIELDS(ExitPopup)
	OPERATIONS(ExitPopup, closeGame)
};
