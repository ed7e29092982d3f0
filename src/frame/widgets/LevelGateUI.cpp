/*
 * Compares levels once, at the start; reaching the required level exactly is enough.
 */
#include "frame/widgets/LevelGateUI.h"

#include "core/Player.h"
#include "engine/scene/Object.h"

LISTED(LevelGateUI)

void LevelGateUI::started() { object()->setActive(Player::instance().garrison.Level() >= reqLevel); }
