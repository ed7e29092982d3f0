/*
 * Keeps the quests of the day, counts progress on them and replaces them when a new day begins.
 * updateTime() is the entry point: it resets a day that is over or fills gaps in the present one.
 * Game actions arrive through RegisterDailyQuestChange(), which also derives the progress of the
 * final quest from the others.
 */
#include "goals/daily/DailyQuestManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Random.h"
#include "goals/missions/MissionBase.h"

namespace {
std::unique_ptr<OngoingDailyQuest> begun(DailyQuest quest) {
	auto ongoing = std::make_unique<OngoingDailyQuest>();
	ongoing->quest = std::move(quest);
	return ongoing;
}

DateTime tomorrow() { return ZevUtil::Today().addDays(1); }
} // namespace

void DailyQuestManager::updateTime() {
	if (ZevrinTimeWrapper::IsOver(nextResetTime, tomorrow())) {
		// The reset time alone does not replace the quests. They must also have been drawn on
		// another day, or progress made today would be lost.
		if (m_drawnOn != ZevrinTimeWrapper::Today()) {
			resetDailyQuests();
			return Log::info("Daily Quests have reset! dt: ", ZevrinTimeWrapper::Now().text(), " nextResetTime ",
			                 nextResetTime.text());
		}
		nextResetTime = tomorrow(); // the clock was behind for a while, and it is still the same day
	}
	drawMissingQuests();
}

void DailyQuestManager::resetDailyQuests() {
	catGoldCollected = 0;
	owlCourierClaimed = false;
	nextResetTime = tomorrow();
	m_drawnOn = ZevrinTimeWrapper::Today();
	ongoingQuests.clear();
	// Without a final quest, drawMissingQuests() always finds a change, so each reset is announced
	// and saved there.
	lastDailyQuest.reset();
	drawMissingQuests();
}

void DailyQuestManager::drawMissingQuests() {
	bool isChanged = false;
	// Ends early when the settings have fewer quest types than the wanted amount.
	while (std::ssize(ongoingQuests) < GarrisonSettings::instance().dailyQuestAmount && AddNewDailyQuest())
		isChanged = true;
	if (!lastDailyQuest) {
		// Five quests ask for 4, while one quest or none asks for 1. The size is cast before the
		// subtraction, since an unsigned 0 minus 1 would wrap around.
		const int allButOne = std::max(1, static_cast<int>(ongoingQuests.size()) - 1);
		lastDailyQuest = begun({DailyQuestType::CompleteDailyQuests, allButOne, "menu_dq_quest5", {}});
		isChanged = true;
	}
	if (!isChanged) return;
	onDailyQuestReset();
	Player::Save(false);
}

// A day has no two quests of one type. False when no type is left.
bool DailyQuestManager::AddNewDailyQuest() {
	// A copy, because the types already drawn are erased from it.
	std::vector<DailyQuest> pool = GarrisonSettings::instance().m_dailyQuests;
	for (const auto& ongoing : ongoingQuests)
		std::erase_if(pool, [&](const DailyQuest& quest) { return quest.questType == ongoing->quest.questType; });
	if (pool.empty()) return false;
	ongoingQuests.push_back(begun(Random::shared().pick(pool)));
	return true;
}

void DailyQuestManager::RegisterDailyQuestChange(DailyQuestType dqType, int change) {
	// Midnight may have passed outside of the hall, and what was done since belongs to the new day.
	if (lastDailyQuest) updateTime();
	int completed = 0;
	for (const auto& ongoing : ongoingQuests) {
		// The change is added without a cap, so a quest at 4 of 5 may end at 7. Once completed it
		// counts no further.
		if (ongoing->quest.questType == dqType && !ongoing->isCompleted()) ongoing->amountCompleted += change;
		completed += ongoing->isCompleted();
	}
	// Counted afresh rather than added up, so repeated calls can't count a quest twice. Claiming
	// is not needed for it.
	if (lastDailyQuest) lastDailyQuest->amountCompleted = std::min(completed, lastDailyQuest->quest.amount);
	if (dqType == DailyQuestType::ShakeCatsForGold) catGoldCollected += change;
}

bool DailyQuestManager::CanShakeCatForGold() const {
	return catGoldCollected < GarrisonSettings::instance().catShakeGoldMax;
}

bool DailyQuestManager::AnyRewardAvailable() const {
	return std::ranges::any_of(ongoingQuests, &OngoingDailyQuest::isClaimable) ||
	       (lastDailyQuest && lastDailyQuest->isClaimable());
}

bool DailyQuestManager::ClaimReward(int index) {
	if (index < 0 || index >= std::ssize(ongoingQuests) || !ongoingQuests[index]->isClaimable()) return false;
	ongoingQuests[index]->rewardWasClaimed = true;
	RewardManager::giveReward(ongoingQuests[index]->quest.reward);
	onDailyQuestComplete(MissionBase::ActionStrings::DailyQuest);
	return true;
}

void DailyQuestManager::ClaimLastQuest(Ref<OngoingDailyQuest> lastQuest) {
	// This hour is included, so the night runs from 0:00 to 2:59.
	constexpr int lastHourOfNight = 2;
	if (lastQuest) lastQuest->rewardWasClaimed = true;
	PlayerStats& stats = Player::instance().stats();
	++stats.misc.dailyMissionBoxOpened;
	// Not when the box appears, since it can be put off and brought back all night.
	if (ZevrinTimeWrapper::Now().hour() <= lastHourOfNight) ++stats.mainhall.nightTimePlay;
}
