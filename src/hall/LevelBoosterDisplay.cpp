/*
 * Writes the garrison's level booster into a label, on binding to the player and whenever the
 * screen stack changes.
 */
#include "hall/LevelBoosterDisplay.h"

#include "core/Player.h"
#include "frame/screens/ScreenStack.h"

LISTED(LevelBoosterDisplay)

void LevelBoosterDisplay::created() {
	ScreenStack::instance().OnChanged.add(this, &LevelBoosterDisplay::show);
	Player::bind(this, &LevelBoosterDisplay::show);
}

void LevelBoosterDisplay::show() { m_text->setText(joined(Player::instance().garrison.LevelBooster())); }
