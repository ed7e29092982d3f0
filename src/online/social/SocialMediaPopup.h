#pragma once

#include "frame/popups/PopupFlowManager.h"

#include <set>

// Invites the player to the social networks at the start of play, while a visit to one of them still pays.
class SocialMediaPopup : public Component {
private:
	void created() override;
	void Show();
	void notePress(const std::string& page) { m_pressed.insert(page); }
	void reportPresses();

	Ref<PopupFlowManager> m_popupFlowManager;
	Lazy<Window> m_prefab;
	std::set<std::string> m_pressed;

	FIELDS(SocialMediaPopup, m_popupFlowManager, m_prefab)
};
