#pragma once

#include "frame/screens/Window.h"

// Opens a window, as soon as the button on its object is pressed if there is one. On a button, authors write
// `opens: SystemMenu` for it.
class WindowOpener : public Component {
public:
	void Show() { m_window->Show(); }
	// For a window that belongs to the hall: from any other scene the player is brought there first.
	void ShowInHall();

private:
	void created() override;

	Lazy<Window> m_window;

	FIELDS(WindowOpener, m_window)
	OPERATIONS(WindowOpener, Show, ShowInHall)
};
