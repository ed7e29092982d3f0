#include "goals/missions/menu/MissionsButton.h"

#include "core/Player.h"
#include "engine/scene/Object.h"

LISTED(MissionsButton)

void MissionsButton::update() { m_MissionNotif->setActive(Player::instance().notifManager.AnyMissionFinished()); }
