/*
 * Writes the version once, on creation. Each opening goes back to the first topic and brings the
 * frame rate up to date.
 */
#include "app/settings/Settings_Menu.h"

#include "app/startup/InitTargetFPS.h"
#include "core/settings/GarrisonSettings.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/Time.h"

LISTED(Settings_Menu)

void Settings_Menu::created() {
	const std::string& version = GarrisonSettings::instance().m_versionCode;
	m_verText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_settings_version"), version));
}

void Settings_Menu::Show() {
	Menu::Show();
	SwitchSettingsMenu(0);
	UpdateFrameRate();
}

void Settings_Menu::UpdateFrameRate() {
	// Applied first, since the label shows the rate that Time then holds: 60 or 30.
	InitTargetFPS::Apply();
	m_60fpsText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_settings_fps"), Time::framesPerSecond()));
}
