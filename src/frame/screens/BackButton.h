#pragma once

#include "frame/screens/Window.h"

// What the escape key does: it goes back from the window on top, or asks before the game is left.
class BackButton : public Component {
public:
	void backClicked();

private:
	void update() override;

	Lazy<Window> m_exitPopup; // for a base screen that leads nowhere back

	FIELDS(BackButton, m_exitPopup)
	OPERATIONS(BackButton, backClicked)
};
