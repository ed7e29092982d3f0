#include "goals/daily/DailyOffer.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"

bool DailyOffer::isTaken(int card) { return !isTimeOver() && Player::instance().m_dailyResourceCollect.at(card); }

bool DailyOffer::isTimeOver() { return windowEnd() < ZevrinTimeWrapper::Now(); }

DateTime DailyOffer::windowEnd() { return Player::instance().m_dailyResourceCollectDate; }

void DailyOffer::openWindow() {
	constexpr int windowHours = 8;
	Player& player = Player::instance();
	player.m_dailyResourceCollect = {true, false, false};
	player.m_dailyResourceCollectDate = ZevrinTimeWrapper::Now().addHours(windowHours);
}
