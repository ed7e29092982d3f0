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

// What is saved of the event pass: a track of steps that belongs to a live event. The current missions are those of one
// step, and m_currentMaxIndex is that step's place.
class SpecialMissionManager : public MissionManager {
public:
	void createMission(int id) override;
	void updateMission(int id, int amount, const Progressed& callback) override;
	void setMissionAmount(int id, int amount, const Progressed& callback) override;
	// Ends the whole step, and goes on to the next.
	bool destroyMission(int step, bool skip) override;
	const MissionBase* getMissionResourceWithId(int id) const override;

	// A group whose last step was claimed never opens again under that name. None of these saves.
	void addCompletedSpecialMissionGroup(const std::string& missionGroup);
	bool hasCompletedSpecialMissionGroup(const std::string& missionGroup) const;
	void ResetCompletedMissionGroup(const std::string& missionGroup);
	void ResetCurrentMissionGroup();

	std::string currentMissionGroup; // the event's name, with its year; empty when there is none
	std::set<std::string> m_completedSpecialMissionGroups;
	DateTime m_lastCompletedSpecialMissionTime;
	DateTime m_lastClearedSpecialMissionTime;
	std::vector<RestCurrency> m_collectedCurrencyRest;
	int m_claimedPremiumIndex = 0;
	std::vector<UnclaimedPremiumReward> m_unclaimedPremiumReward; // oldest first
	bool m_completedEvent = false;                                // the player may not take part in this one

	bool ActivePremium() const { return _activePremium; }
	// The premium track only becomes active for a player who has bought it.
	void setActivePremium(bool active);

private:
	void SaveMissionCurrency(RewardEnum currency, int amount);
	int RetrieveCurrency(RewardEnum currency, int missionAmount);

	bool _activePremium = false;

	void mend() { Mend::counts(m_claimedPremiumIndex); }

	FIELDS(SpecialMissionManager, currentMissionGroup, m_completedSpecialMissionGroups,
	       m_lastCompletedSpecialMissionTime, m_lastClearedSpecialMissionTime, m_collectedCurrencyRest,
	       m_claimedPremiumIndex, m_unclaimedPremiumReward, _activePremium, m_completedEvent)
};
