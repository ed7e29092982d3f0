/*
 * Makes the rows of the level page, each with a name, a function that reads the present number and
 * one that writes a typed one. The writers return false when they leave the save as it is, and
 * true once they have stored something. Both functions ask the player's data whenever they are
 * called, so a row keeps no copy that could go stale.
 */
#include "devtools/editor/UpgradeLevelManager.h"

#include "battle/rules/BattleEnergy.h"
#include "core/Player.h"
#include "devtools/PlayerNumbers.h"
#include "devtools/editor/SavedField.h"
#include "frame/widgets/RowList.h"
#include "quests/reputation/ReputationSettings.h"
#include "quests/tasks/Q_Task.h"
#include "shop/vip/VIP_Settings.h"

LISTED(UpgradeLevelManager)

namespace {
// The building is captured by reference and must outlive the entry. With a maxLevel of 9, typing
// 10 stores 9 and shows 10, and typing 15 does the same.
NumberEntry buildingLevel(const PlayerNumbers::Building& building) {
	const auto write = [&building](int typed) {
		if (typed < 1 || typed - 1 == building.level()) return false;
		building.setLevel(std::min(typed - 1, building.maxLevel));
		// The quest board is recognised by its address, and energy is filled only after the new
		// level is in place.
		if (&building == &PlayerNumbers::questBoard) BattleEnergy::fillToMax();
		return true;
	};
	return {building.name, [&building] { return building.level() + 1; }, write};
}

// Unlike the others, it shows what is stored, and that is never below 2.
NumberEntry fortressLevel() {
	using PlayerNumbers::fortress;
	// One is taken off before the clamp, so 1, 2 and 3 all ask for a stored 2.
	const auto write = [](int typed) {
		if (typed < 1 || typed - 1 == fortress.level()) return false;
		fortress.setLevel(std::clamp(typed - 1, 2, fortress.maxLevel));
		return true;
	};
	return {fortress.name, [] { return fortress.level(); }, write};
}

int& questCounter() { return savedField<int>(Player::instance().tasks, "IDCounter"); }

// The counter is also the id of the next quest, which no running one may have.
NumberEntry questsCompleted() {
	const auto write = [](int count) {
		const std::vector<Ref<Q_Task>> tasks = Player::instance().tasks.getTasks();
		// An equal id is in the way too, as the next quest would get it: with quests 4 and 7
		// running, 8 is the lowest count accepted.
		const auto isInTheWay = [count](const auto& task) { return task->id >= count; };
		if (count < 1 || count > Mend::mostCounted || std::ranges::any_of(tasks, isInTheWay)) return false;
		questCounter() = count;
		return true;
	};
	return {"Quests completed", questCounter, write};
}

NumberEntry heroCapacity() {
	const auto write = [](int limit) {
		Player::instance().garrison.setFortress_Limit(limit);
		return true;
	};
	return {"Hero capacity", [] { return Player::instance().garrison.Fortress_Limit(); }, write};
}

NumberEntry vipLevel() {
	const auto write = [](int level) {
		if (level > std::ssize(VIP_Settings::instance().levels)) return false;
		Player::instance().vipManager.setLevel(level);
		return true;
	};
	return {"VIP level", [] { return Player::instance().vipManager.level(); }, write};
}

// One number goes to all three reputations, but only Mighty is read back. Levels that differed are
// the same after writing.
NumberEntry reputation() {
	const auto write = [](int typed) {
		const int level = std::clamp(typed, 1, ReputationSettings::instance().m_maxRepLevel);
		GarrsionData& garrison = Player::instance().garrison;
		garrison.setMightyLevel(level);
		garrison.setWhiskersLevel(level);
		garrison.setZenLevel(level);
		return true;
	};
	return {"Reputation", [] { return Player::instance().garrison.MightyLevel(); }, write};
}
} // namespace

std::vector<NumberEntry> UpgradeLevelManager::entries() {
	using namespace PlayerNumbers;
	return {garrisonLevel(),
	        fortressLevel(),
	        storyIndex(),
	        questsCompleted(),
	        calendarDay(),
	        buildingLevel(questBoard),
	        heroCapacity(),
	        vipLevel(),
	        reputation(),
	        buildingLevel(woodStation),
	        buildingLevel(metalStation),
	        buildingLevel(clothStation)};
}

void UpgradeLevelManager::started() { NumberField::showAll(*m_fields, entries()); }
