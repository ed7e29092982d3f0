#pragma once

#include "shop/Purchaser.h"
#include "tests/play/EnterHall.h"
#include "tests/play/exclusive/Buying.h"

// A day of the autumn's event before its later phase, and the minute before that event ends.
inline const DateTime autumnDay(2026, 10, 12, 12), autumnsLastMinute(2026, 11, 5, 23, 59);

inline GarrsionData& visitTheFair(Play& play, DateTime date, std::string_view tab) {
	play.setDate(date);
	enterHallAfterLessons(play);
	Purchaser::instance();
	play.tap("Season/Fair");
	play.tap(tab);
	play.wait(0.4);
	return Player::instance().garrison;
}
