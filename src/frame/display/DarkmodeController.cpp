/*
 * Keeps the choice as a number in the preferences; a tint already on screen changes only with
 * UpdateDarkemode().
 */
#include "frame/display/DarkmodeController.h"

#include "engine/data/Preferences.h"

LISTED(DarkmodeController)

bool DarkmodeController::darkModeOn() { return Preferences::instance().number("m_darkModeOn") > 0; }

void DarkmodeController::setDarkModeOn(bool on) { Preferences::instance().set("m_darkModeOn", on ? 1 : 0); }
