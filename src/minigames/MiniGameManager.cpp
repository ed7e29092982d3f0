#include "minigames/MiniGameManager.h"

#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"

namespace {
DateTime refillFromNow() { return ZevrinTimeWrapper::Now() + TimeSpan::fromMinutes(MiniGameManager::m_refillTime); }
DateTime tomorrow() { return ZevUtil::Today().addDays(1); }
} // namespace

void MiniGameManager::checkRefill() {
	if (ZevrinTimeWrapper::IsOver(nextRefill, refillFromNow())) availableEnergy = m_maxPots;
}

void MiniGameManager::checkGems() {
	if (ZevrinTimeWrapper::IsOver(nextGems, tomorrow())) availableGems = m_maxGems;
}

// Only the first potion or gem out of a full stock begins the wait for the refill.
void MiniGameManager::giveEnergyPotion() {
	if (availableEnergy-- == m_maxPots) nextRefill = refillFromNow();
	RewardManager::giveReward({1, RewardEnum::EnergyPotion});
}

void MiniGameManager::giveGems() {
	if (availableGems-- == m_maxGems) nextGems = tomorrow();
	RewardManager::giveReward({1, RewardEnum::Gem});
}
