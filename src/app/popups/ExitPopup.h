#pragma once

#include "frame/popups/HallPopup.h"

// Asks before the game is left.
class ExitPopup : public HallPopup {
public:
	void Show() override;
	void closeGame();

	FIELDS(ExitPopup)
	OPERATIONS(ExitPopup, closeGame)
};
