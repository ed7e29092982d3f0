/*
 * Pairs a reader with a guarded writer for each number, so that whoever shows the entries needs no
 * limits of their own. A writer returns false before it touches the player, and saving is left to
 * NumberEntry::enter. Buildings reach their levels through pointers to members of GarrsionData, so
 * one setLevel serves them all and keeps bought items in step with the level.
 */
#include "devtools/PlayerNumbers.h"

#include "core/Player.h"
#include "quests/QuestTypeDatabase.h"

namespace PlayerNumbers {
NumberEntry garrisonLevel() {
	const auto write = [](int level) {
		if (level < 1 || level > GarrsionData::_maxLevel) return false;
		Player::instance().garrison.overwriteLevel(level);
		return true;
	};
	return {"Garrison level", [] { return Player::instance().garrison.Level(); }, write};
}

// One beyond the last chapter is a story that has been told.
NumberEntry storyIndex() {
	const auto write = [](int chapter) {
		if (chapter < 1 || chapter > QuestTypeDatabase::getStoryQuestCount() + 1) return false;
		Player::instance().QuestM.SetStoryIndex(chapter);
		return true;
	};
	return {"Story chapter", [] { return Player::instance().QuestM.m_currentStoryIndex; }, write};
}

// The calendar has no last day.
NumberEntry calendarDay() {
	const auto write = [](int day) {
		// Only the upper end is tested, because NumberEntry::parse has already turned negative
		// numbers away.
		if (day > Mend::mostCounted) return false;
		Player::instance().m_currCalDay = day;
		return true;
	};
	return {"Calendar day", [] { return Player::instance().m_currCalDay; }, write};
}

int Building::level() const { return (Player::instance().garrison.*get)(); }

void Building::setLevel(int level) const {
	GarrsionData& garrison = Player::instance().garrison;
	(garrison.*set)(level);
	// The loop also visits the steps above the level, or lowering a building would leave its old
	// upgrades bought. For the wood station at level 3, items 2 to 4 are added and items 5 to 10
	// removed.
	for (int step = 1; step <= maxLevel; ++step) {
		const std::string item = joined(upgradeItem, firstItem + step - 1);
		step <= level ? garrison.addBoughtItem(item) : garrison.removeBoughtItem(item);
	}
}

const Building fortress{"Fortress", "upgrade.sleephall.level",     1,
                        7,          &GarrsionData::SleepHallLevel, &GarrsionData::setSleepHallLevel};
const Building questBoard{
    "QuestBoard", "upgrade.questboard.level", 2, 4, &GarrsionData::QuestBoardLevel, &GarrsionData::setQuestBoardLevel};
const Building woodStation{"Wood station",           "upgrade.wood.level",       2, 9,
                           &GarrsionData::WoodLevel, &GarrsionData::setWoodLevel};
const Building metalStation{"Metal station",           "upgrade.metal.level",       2, 9,
                            &GarrsionData::MetalLevel, &GarrsionData::setMetalLevel};
const Building clothStation{"Cloth station",           "upgrade.cloth.level",       2, 9,
                            &GarrsionData::ClothLevel, &GarrsionData::setClothLevel};
} // namespace PlayerNumbers
