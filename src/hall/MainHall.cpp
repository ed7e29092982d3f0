#include "hall/MainHall.h"

#include "core/Player.h"
#include "core/statistics/PlayerStatsManagerIngame.h"

LISTED(MainHall)

void MainHall::started() {
	Player& player = Player::instance();
	player.m_buffManager.regTimerListener();
	player.matManager.regTimerListener();
	PlayerStatsManagerIngame::instance().addGameSceneListeners();
}
