#pragma once

#include "core/rewards/Reward.h"
#include "engine/assets/Asset.h"
#include "engine/assets/TextId.h"
#include "engine/draw/Sprite.h"
#include "goals/calendar/CatBox.h"

// How much is made of a day's reward.
ENUM(CalendarRank, Small, Medium, Large)

// What one day of the calendar brings.
class CalendarDayResource : public Asset {
public:
	// The first set day that brings this hero, given by its first rank's id; empty when no day does.
	static Ref<CalendarDayResource> ofHero(const std::string& typeId);

	bool bringsHero() const { return reward.Type == RewardEnum::CatContract; }
	// Of the hero that it brings, at the highest rank.
	std::string shownHero() const;
	std::string caption() const;

	CatBox box = CatBox::None;
	CalendarRank rank = CalendarRank::Small;
	Reward reward; // on a hero's day, its extra text names the hero
	int day = 0;   // the number of a set day, or the place in the loop, from 1
	Ref<Sprite> sprite;
	TextId stringID; // the caption, with a {0} for the amount; a hero's day bears the hero's name

	FIELDS(CalendarDayResource, box, rank, reward, day, sprite, stringID)
};
