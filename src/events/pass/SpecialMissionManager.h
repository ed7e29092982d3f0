#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/data/Mend.h"
#include "goals/missions/MissionManager.h"

#include <set>
#include <string>

// What was gained of a currency beyond a mission's target. It counts for the next one.
struct RestCurrency {
	RewardEnum m_currency = RewardEnum::RareMetal;
	int m_currentAmound = 0;

	void mend() { Mend::counts(m_currentAmound); }

	FIELDS(RestCurrency, m_currency, m_currentAmound)
};

// A premium reward that waits for the player to buy the pass.
struct UnclaimedPremiumReward {
	int poolID = 0;
	int missionID = 0;

	FIELDS(UnclaimedPremiumReward, poolID, missionID)
};

// The event pass: a track of missions that belongs to a live event.
class SpecialMissionManager : public MissionManager {
public:
	std::string currentMissionGroup; // empty when there is none
	std::set<std::string> m_completedSpecialMissionGroups;
	DateTime m_lastCompletedSpecialMissionTime;
	DateTime m_lastClearedSpecialMissionTime;
	std::vector<RestCurrency> m_collectedCurrencyRest;
	int m_claimedPremiumIndex = 0;
	std::vector<UnclaimedPremiumReward> m_unclaimedPremiumReward; // oldest first
	bool m_completedEvent = false;

	bool ActivePremium() const { return _activePremium; }
	// The premium track only becomes active for a player who has bought it.
	void setActivePremium(bool active);

private:
	bool _activePremium = false;

	void mend() { Mend::counts(m_claimedPremiumIndex); }

	FIELDS(SpecialMissionManager, currentMissionGroup, m_completedSpecialMissionGroups,
	       m_lastCompletedSpecialMissionTime, m_lastClearedSpecialMissionTime, m_collectedCurrencyRest,
	       m_claimedPremiumIndex, m_unclaimedPremiumReward, _activePremium, m_completedEvent)
};
