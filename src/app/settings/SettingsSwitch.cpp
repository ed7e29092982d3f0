/*
 * Reads and writes one setting, chosen by m_setting, through a table of pointers to the player's
 * fields. The switch takes its position from IsOn when it is enabled, and Set stores the new
 * value, with further work for music and dark mode.
 */
#include "app/settings/SettingsSwitch.h"

#include "core/Player.h"
#include "engine/scene/World.h"
#include "frame/display/DarkmodeController.h"
#include "frame/sound/MusicController.h"
#include "frame/sound/SoundManager.h"

LISTED(SettingsSwitch)

namespace {
// The player's field for each Setting, in its order. Dark mode is not the player's but this machine's.
constexpr bool Player::*settings[] = {
    &Player::MusicOn,
    &Player::SoundOn,
    &Player::m_has60FPS,
    &Player::m_showCatNameplates,
    &Player::m_showStationNameplates,
    &Player::m_showBackgroundVFX,
    &Player::m_hideFlashingImages,
    &Player::m_autoSkillSortingCatSelection,
    &Player::m_smartSorting,
    &Player::m_prioritizeSkill,
};
} // namespace

bool SettingsSwitch::IsOn() const {
	// DarkMode is the last Setting, number 10, and the table ends at 9, so it has to be handled
	// before the lookup.
	if (m_setting == Setting::DarkMode) return DarkmodeController::darkModeOn();
	return Player::instance().*settings[static_cast<int>(m_setting)];
}

void SettingsSwitch::Set(bool on) {
	// A value that already holds makes no click and doesn't start the music again.
	if (on == IsOn()) return;
	SoundManager::instance().Play(m_clickSound);
	if (m_setting == Setting::DarkMode) {
		DarkmodeController::setDarkModeOn(on);
		return World::find<DarkmodeController>()->UpdateDarkemode();
	}
	Player::instance().*settings[static_cast<int>(m_setting)] = on;
	if (m_setting == Setting::Music) {
		MusicController& music = MusicController::instance();
		on ? music.StartMusic() : music.StopMusic();
	}
}
