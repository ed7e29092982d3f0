#include "goals/daily/DailyOffer.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"

#include <algorithm>

static constexpr int windowHours = 8;

bool DailyOffer::isTaken(int card) { return !isTimeOver() && Player::instance().m_dailyResourceCollect.at(card); }

bool DailyOffer::isTimeOver() { return windowEnd() < ZevrinTimeWrapper::Now(); }

// One that is further off comes of a clock that was set back.
DateTime DailyOffer::windowEnd() {
	DateTime& end = Player::instance().m_dailyResourceCollectDate;
	return end = std::min(end, ZevrinTimeWrapper::Now().addHours(windowHours));
}

void DailyOffer::openWindow() {
	Player& player = Player::instance();
	player.m_dailyResourceCollect = {true, false, false};
	player.m_dailyResourceCollectDate = ZevrinTimeWrapper::Now().addHours(windowHours);
}
