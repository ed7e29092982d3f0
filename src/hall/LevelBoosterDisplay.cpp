#include "hall/LevelBoosterDisplay.h"

#include "core/Player.h"

LISTED(LevelBoosterDisplay)

void LevelBoosterDisplay::enabled() { m_text->setText(joined(Player::instance().garrison.LevelBooster())); }
