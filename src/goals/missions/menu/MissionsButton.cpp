/*
 * Pulses the missions button on a claim and checks on each update whether a finished mission is
 * waiting.
 */
#include "goals/missions/menu/MissionsButton.h"

#include "core/Player.h"
#include "goals/missions/menu/MissionsMenu.h"

LISTED(MissionsButton)

void MissionsButton::created() { MissionsMenu::OnClaimed.add(this, &MissionsButton::pulse); }

void MissionsButton::update() { m_MissionNotif->setActive(Player::instance().notifManager.AnyMissionFinished()); }
