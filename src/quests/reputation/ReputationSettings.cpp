#include "quests/reputation/ReputationSettings.h"

#include "core/Player.h"

#include <cmath>

LISTED(ReputationSettings)

bool ReputationReward::HasClaimed() const {
	return claimType == ClaimType::Permanent && Player::instance().garrison.hasClaimedReputationReward(rewardId);
}

int ReputationSettings::GetRequiredExp(int currentLevel) const {
	const float share =
	    1.0f / static_cast<float>(m_maxRepLevel) * static_cast<float>(std::min(currentLevel + 1, m_maxRepLevel));
	return static_cast<int>(std::nearbyint(m_expRequiredPerLevel(share)));
}
