#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// A popup that tells the player one thing.
class MessagePopup : public Window {
public:
	using Window::Show;
	void Show(const std::string& message);

private:
	Ref<Label> m_text;

	FIELDS(MessagePopup, m_text)
};
