#pragma once

#include "engine/draw/ScreenTint.h"

// Dims the screen for players who like it dark. The choice is kept from one run of the game to the next.
class DarkmodeController : public Component {
public:
	static bool darkModeOn();
	static void setDarkModeOn(bool on);

	// Shows the choice as it is now.
	void UpdateDarkemode() { fpp->setEnabled(darkModeOn()); }

private:
	void started() override { UpdateDarkemode(); }

	Ref<ScreenTint> fpp;

	FIELDS(DarkmodeController, fpp)
	OPERATIONS(DarkmodeController, UpdateDarkemode)
};
