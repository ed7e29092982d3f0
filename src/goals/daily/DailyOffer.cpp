/*
 * Derives the state of the cards from three saved flags and the end of the window. Flags of an
 * expired window are not cleared at once: isTaken() ignores them until openWindow() overwrites all
 * three.
 */
#include "goals/daily/DailyOffer.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"

static constexpr int windowHours = 8;

bool DailyOffer::isTaken(int card) { return !isTimeOver() && Player::instance().m_dailyResourceCollect.at(card); }

bool DailyOffer::isTimeOver() { return ZevrinTimeWrapper::Now() > windowEnd(); }

DateTime DailyOffer::windowEnd() {
	return ZevrinTimeWrapper::CutBack(Player::instance().m_dailyResourceCollectDate,
	                                  ZevrinTimeWrapper::Now().addHours(windowHours));
}

void DailyOffer::openWindow() {
	Player& player = Player::instance();
	player.m_dailyResourceCollect = {true, false, false};
	player.m_dailyResourceCollectDate = ZevrinTimeWrapper::Now().addHours(windowHours);
}
