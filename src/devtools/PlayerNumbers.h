#pragma once

#include "core/garrison/GarrsionData.h"
#include "devtools/NumberField.h"

// The numbers that both the cheat panel and the save editor offer. Each refuses what the game couldn't go on with.
namespace PlayerNumbers {
NumberEntry garrisonLevel();
NumberEntry storyIndex();
NumberEntry calendarDay();

// A building whose levels the shop sells. Levels are as they are stored, from 0.
struct Building {
	int level() const;
	// Exactly the upgrades up to that level count as bought afterwards.
	void setLevel(int level) const;

	std::string name;
	std::string upgradeItem; // the shop's id, less its number
	int firstItem;           // the number of the item that leads to level 1
	int maxLevel;
	int (GarrsionData::*get)() const;
	void (GarrsionData::*set)(int);
};
extern const Building fortress, questBoard, woodStation, metalStation, clothStation;
} // namespace PlayerNumbers
