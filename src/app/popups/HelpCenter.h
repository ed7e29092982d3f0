#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Explains a screen, wherever the player asks for it.
class HelpCenter : public Window {
public:
	using Window::Show;
	void Show(const TextId& headline, const TextId& content);

private:
	Ref<Label> m_headline, m_contentText;

	FIELDS(HelpCenter, m_headline, m_contentText)
};

// What a help button opens.
class HelpCenterCaller : public Component {
public:
	void OpenHelpCenter() { lazy<HelpCenter>()->Show(m_headlineID, m_contentID); }

private:
	TextId m_headlineID, m_contentID;

	FIELDS(HelpCenterCaller, m_headlineID, m_contentID)
	OPERATIONS(HelpCenterCaller, OpenHelpCenter)
};
