/*
 * Turns the player's 60 FPS setting into a rate: 60 when on, otherwise 30.
 */
#include "app/startup/InitTargetFPS.h"

#include "core/Player.h"
#include "engine/scene/Time.h"

LISTED(InitTargetFPS)

void InitTargetFPS::Apply() { Time::setFramesPerSecond(Player::instance().m_has60FPS ? 60 : 30); }
