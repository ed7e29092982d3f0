#include "goals/daily/DailyQuestManager.h"

#include "core/settings/GarrisonSettings.h"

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
