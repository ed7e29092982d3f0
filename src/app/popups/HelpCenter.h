#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"
#include "engine/scene/Persistent.h"
#include "frame/popups/HallPopup.h"

// Explains a screen, wherever the player asks for it.
class HelpCenter : public Persistent<HelpCenter> {
public:
	void Show(const TextId& headline, const TextId& content);

private:
	Ref<HallPopup> m_popup;
	Ref<Label> m_headline, m_contentText;

	FIELDS(HelpCenter, m_popup, m_headline, m_contentText)
};

// What a help button opens.
class HelpCenterCaller : public Component {
public:
	void OpenHelpCenter() { HelpCenter::instance().Show(m_headlineID, m_contentID); }

private:
	TextId m_headlineID, m_contentID;

	FIELDS(HelpCenterCaller, m_headlineID, m_contentID)
	OPERATIONS(HelpCenterCaller, OpenHelpCenter)
};
