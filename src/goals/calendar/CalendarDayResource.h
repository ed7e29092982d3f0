#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Asset.h"
#include "engine/draw/Sprite.h"
#include "goals/calendar/CatBox.h"

// How much is made of a day's reward.
ENUM(CalendarRank, Small, Medium, Large)

// What one day of the calendar brings.
class CalendarDayResource : public Asset {
public:
	// The first set day that brings this hero, given by its first rank's id; empty when no day does.
	static Ref<CalendarDayResource> ofHero(const std::string& typeId);

	CatBox box = CatBox::None;
	CalendarRank rank = CalendarRank::Small;
	Reward reward; // on a hero's day, its extra text names the hero
	int day = 0;   // the number of a set day
	Ref<Sprite> sprite;
	std::string prefix, stringID, suffix; // of the caption

	FIELDS(CalendarDayResource, box, rank, reward, day, sprite, prefix, stringID, suffix)
};
