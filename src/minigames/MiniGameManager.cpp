#include "minigames/MiniGameManager.h"

#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"

#include <algorithm>

namespace {
DateTime refillFromNow() { return ZevrinTimeWrapper::Now() + TimeSpan::fromMinutes(MiniGameManager::m_refillTime); }
DateTime tomorrow() { return ZevUtil::Today().addDays(1); }
} // namespace

// A refill that is further away than any can be comes of a clock that was set back.
void MiniGameManager::checkRefill() {
	nextRefill = std::min(nextRefill, refillFromNow());
	if (ZevrinTimeWrapper::Now() > nextRefill) availableEnergy = m_maxPots;
}

void MiniGameManager::checkGems() {
	nextGems = std::min(nextGems, tomorrow());
	if (ZevrinTimeWrapper::Now() > nextGems) availableGems = m_maxGems;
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
