#pragma once

#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"

// The page with the player's settings, by topic.
class Settings_Menu : public Menu {
public:
	void Show() override;
	void SwitchSettingsMenu(int tab) { ShowOne(m_settingMenues, tab); }
	void UpdateFrameRate();

private:
	void created() override;

	std::vector<Ref<Menu>> m_settingMenues;
	Ref<Label> m_verText, m_60fpsText;

	FIELDS(Settings_Menu, m_settingMenues, m_verText, m_60fpsText)
	OPERATIONS(Settings_Menu, SwitchSettingsMenu, UpdateFrameRate)
};
