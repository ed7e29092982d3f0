#include "goals/missions/menu/MissionsButton.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "goals/missions/menu/MissionsMenu.h"

LISTED(MissionsButton)
LISTED(MissionsKey)

void MissionsButton::update() { m_MissionNotif->setActive(Player::instance().notifManager.AnyMissionFinished()); }

void MissionsKey::Open() {
	if (Scenes::activeName() == "Game") return lazy<MissionsMenu>()->Show();
	s_isWanted = true;
	ZevUtil::LoadScene("Game");
}

void MissionsKey::started() {
	if (Scenes::activeName() == "Game" && std::exchange(s_isWanted, false)) lazy<MissionsMenu>()->Show();
}
