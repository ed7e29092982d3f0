#pragma once

#include "engine/interface/Toggle.h"
#include "frame/sound/Sound.h"

// The switch for one of the player's settings. What is switched counts at once; it is saved with the next save.
class SettingsSwitch : public Component {
public:
	CLASS_ENUM(Setting, Music, Sound, SixtyFPS, CatNameplates, StationNameplates, BackgroundVFX, FlashProtection,
	           AutoSorting, SmartSorting, SkillPriority, DarkMode)

	void Set(bool on);

private:
	void enabled() override { m_switch->setOn(IsOn()); }
	bool IsOn() const;

	Setting m_setting = Setting::Music;
	Ref<Toggle> m_switch;
	Ref<Sound> m_clickSound;

	FIELDS(SettingsSwitch, m_setting, m_switch, m_clickSound)
	OPERATIONS(SettingsSwitch, Set)
};
