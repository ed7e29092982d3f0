/*
 * A menu of topics in tabs, which also shows the version and the frame rate.
 */
#pragma once

#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"
#include "frame/menus/MenuTabManager.h"

// The page with the player's settings, by topic.
class Settings_Menu : public Menu {
public:
	void Show() override;
	void SwitchSettingsMenu(int tab) { m_topics->ShowTab(tab); }
	// Needed after the 60 FPS setting changes, as SettingsSwitch only stores the flag.
	void UpdateFrameRate();

private:
	void created() override;

	Ref<MenuTabManager> m_topics;
	Ref<Label> m_verText, m_60fpsText;

	FIELDS(Settings_Menu, m_topics, m_verText, m_60fpsText)
	OPERATIONS(Settings_Menu, UpdateFrameRate)
};
