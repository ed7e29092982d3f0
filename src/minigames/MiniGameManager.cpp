#include "minigames/MiniGameManager.h"

#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"

void MiniGameManager::checkRefill() {
	if (ZevrinTimeWrapper::Now() > nextRefill) availableEnergy = m_maxPots;
}

void MiniGameManager::checkGems() {
	if (ZevrinTimeWrapper::Now() > nextGems) availableGems = m_maxGems;
}

// Only the first potion or gem out of a full stock begins the wait for the refill.
void MiniGameManager::giveEnergyPotion() {
	if (availableEnergy-- == m_maxPots) nextRefill = ZevrinTimeWrapper::Now() + TimeSpan::fromMinutes(m_refillTime);
	RewardManager::giveReward({1, RewardEnum::EnergyPotion});
}

void MiniGameManager::giveGems() {
	if (availableGems-- == m_maxGems) nextGems = ZevUtil::Today() + TimeSpan::fromDays(1);
	RewardManager::giveReward({1, RewardEnum::Gem});
}
