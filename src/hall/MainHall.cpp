#include "hall/MainHall.h"

#include "core/Player.h"
#include "core/statistics/PlayerStatsManagerIngame.h"

LISTED(MainHall)

void MainHall::started() {
	Player::bind(this, [] {
		Player::instance().m_buffManager.regTimerListener();
		Player::instance().matManager.regTimerListener();
	});
	PlayerStatsManagerIngame::instance().addGameSceneListeners();
}
