#include "quests/board/QuestManager.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/assets/Assets.h"
#include "quests/QuestType.h"

Ref<QuestType> QuestManager::getQuestTypeWithID(const std::string& id) {
	return Assets::has<QuestType>(id) ? Assets::find<QuestType>(id) : Ref<QuestType>();
}

template<class Change> void QuestManager::changeWaiting(Change change) {
	if (!m_questBoardInfo) return;
	for (const auto& slot : m_questBoardInfo->getQuestSlots()) {
		if (slot->currenState == QuestState::Available) change(*slot);
	}
	Player::Save(false);
}

void QuestManager::addEventRewards() {
	changeWaiting([](QuestSlot& slot) {
		if (slot.isStory) return;
		slot.changeRewards();
		RewardManager::orderRewards(slot.m_rewards);
	});
}

void QuestManager::addDoubleGoldExpBuff() {
	if (Player::instance().tutManager.m_isTutorial) return;
	changeWaiting([](QuestSlot& slot) { slot.addDoubleGoldExpReward(); });
}

void QuestManager::updateVIPModifiers() {
	if (Player::instance().tutManager.m_isTutorial) return;
	changeWaiting([](QuestSlot& slot) { slot.updateVIPModifiers(); });
}
