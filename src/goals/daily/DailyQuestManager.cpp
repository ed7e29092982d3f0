#include "goals/daily/DailyQuestManager.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/settings/GarrisonSettings.h"

void DailyQuestManager::AddListeners() {
	ExternalTimer::OnTimerTick.add(this, &DailyQuestManager::updateTime);
	SceneChangeEventManager::instance().onSceneChanged.add(this, &DailyQuestManager::RemoveListeners);
	updateTime();
}

void DailyQuestManager::RemoveListeners() {
	ExternalTimer::OnTimerTick.remove(this, &DailyQuestManager::updateTime);
	SceneChangeEventManager::instance().onSceneChanged.remove(this, &DailyQuestManager::RemoveListeners);
}

void DailyQuestManager::updateTime() {
	if (ZevrinTimeWrapper::Now() > nextResetTime) resetDailyQuests();
}

void DailyQuestManager::resetDailyQuests() {
	catGoldCollected = 0;
	owlCourierClaimed = false;
	nextResetTime = ZevUtil::Today() + TimeSpan::fromDays(1);
	Player::Save(false);
}

void DailyQuestManager::RegisterDailyQuestChange(DailyQuestType dqType, int change) {
	int completed = 0;
	for (const auto& ongoing : ongoingQuests) {
		if (ongoing->quest.questType == dqType && !ongoing->isCompleted()) ongoing->amountCompleted += change;
		completed += ongoing->isCompleted();
	}
	if (lastDailyQuest) lastDailyQuest->amountCompleted = std::min(completed, lastDailyQuest->quest.amount);
	if (dqType == DailyQuestType::ShakeCatsForGold) catGoldCollected += change;
}

bool DailyQuestManager::CanShakeCatForGold() const {
	return catGoldCollected < GarrisonSettings::instance().catShakeGoldMax;
}
