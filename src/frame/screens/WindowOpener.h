#pragma once

#include "frame/screens/Window.h"

// Has the button on its object open a window, for which authors write `opens: SystemMenu`.
class WindowOpener : public Component {
public:
	void Show() { m_window->Show(); }

private:
	void created() override;

	Lazy<Window> m_window;

	FIELDS(WindowOpener, m_window)
	OPERATIONS(WindowOpener, Show)
};
