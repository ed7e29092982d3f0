#pragma once

#include "frame/screens/Window.h"

// Leads players who like the game to where they can say so.
class RateUsPopup : public Window {
public:
	void openStore();

	FIELDS(RateUsPopup)
	OPERATIONS(RateUsPopup, openStore)
};
