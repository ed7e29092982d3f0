#include "quests/board/QuestSlot.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "events/ZevrinEventManager.h"
#include "quests/QuestType.h"
#include "shop/vip/VIP_Settings.h"

#include <algorithm>

namespace {
bool isPay(RewardEnum kind) { return kind == RewardEnum::Gold || kind == RewardEnum::Experience; }

// What the live events bring. A kind that two of them bring stands here twice.
std::vector<RewardEnum> GetEventRewards() {
	std::vector<RewardEnum> kinds;
	for (const auto& table : ZevrinEventManager::getRewardsForEvent()) {
		for (const RewardInfo& info : table) {
			if (info.m_enum != RewardEnum::NONE) kinds.push_back(info.m_enum);
		}
	}
	return kinds;
}

int getBuffMultiplier() {
	Player& player = Player::instance();
	int multiplier = player.m_buffManager.getAvailableBuff("EventBoost") ? 1 : 0;
	if (const auto* event = ZevrinEventManager::GetCurrentEvent()) {
		const auto heroes = player.m_eventIAPCatBuffs.find(event->m_name);
		if (heroes != player.m_eventIAPCatBuffs.end()) multiplier += heroes->second;
	}
	return std::min(multiplier, 2);
}
} // namespace

void QuestSlot::changeRewards() {
	const Ref<QuestType> quest = QuestManager::getQuestTypeWithID(typeID);
	const int multiplier = quest && !quest->takesEventBoost() ? 0 : getBuffMultiplier();
	const bool hasVIPDays = Player::instance().vipManager.isVIPStatusActive();
	const int bonus = hasVIPDays ? VIP_Settings::instance().getCurrentLevel().eventMaterialBonus : 0;

	const std::vector<RewardEnum> kinds = GetEventRewards();
	for (Reward& reward : m_rewards) {
		const auto times = std::ranges::count(kinds, reward.Type);
		if (times == 0 || reward.Type == RewardEnum::Winter_ChristmasGift) continue; // gifts come one at a time
		reward.boostAmount = reward.amount * static_cast<float>(multiplier) + static_cast<float>(times * bonus);
	}
}

void QuestSlot::addDoubleGoldExpReward() {
	for (Reward& reward : m_rewards) {
		if (isPay(reward.Type)) reward.subAmount = reward.amount;
	}
}

void QuestSlot::updateVIPModifiers() {
	const Ref<QuestType> quest = QuestManager::getQuestTypeWithID(typeID);
	if (!quest) return;
	for (const Reward& due : RewardManager::getFixedRewards(*quest)) {
		if (!isPay(due.Type) && !RewardManager::isGuildToken(due.Type)) continue;
		for (Reward& reward : m_rewards) {
			if (reward.Type != due.Type) continue;
			reward.amount = due.amount;
			reward.subAmount = due.subAmount;
		}
	}
	changeRewards();
}
