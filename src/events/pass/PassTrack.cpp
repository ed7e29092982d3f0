/*
 * Reads from the saved pass what can be claimed, and pays it. An owed premium reward goes before
 * the current step, so each claim pays one old debt until none is left, and only then completes a
 * step and gives its free prize. Premium prizes pass through the queue m_unclaimedPremiumReward,
 * from which payOwedPremium takes the oldest.
 */
#include "events/pass/PassTrack.h"

#include "core/Player.h"
#include "services/AnalyticsManager.h"

PassTrack::PassTrack()
    : m_pass(Player::instance().specialMissionManager),
      m_group(SpecialMissionSettings::instance().GetCurrentEventGroup(m_pass.currentMissionGroup)) {}

const SpecialMissionSettings::MissionPool* PassTrack::step() const {
	return m_group ? m_group->getMissionPool(m_pass.getCurrentMaxIndex()) : nullptr;
}

bool PassTrack::isStepComplete() const {
	const auto isComplete = [this](const TutorialMission& mission) { return m_pass.isMissionComplete(mission.m_id); };
	// A step without missions isn't complete: all_of would accept it, and claim needs a first
	// mission.
	return step() && !step()->missions.empty() && std::ranges::all_of(step()->missions, isComplete);
}

bool PassTrack::owesPremium() const {
	// The test of m_group also covers oldestOwedPremium, which uses the group without asking.
	return m_group && m_pass.ActivePremium() && !m_pass.m_unclaimedPremiumReward.empty();
}

std::vector<Reward> PassTrack::nextFreeRewards() const {
	// While a premium is owed the next claim pays that alone, so no free reward needs room yet.
	if (owesPremium() || !isStepComplete()) return {};
	return SeasonPrize::of(step()->missions.front()).rewards;
}

// The record moves on before anything is given, since a hero is saved the moment that it arrives.
PassTrack::Claim PassTrack::claim(bool losesNothing) {
	if (owesPremium()) return {.premium = payOwedPremium()};
	if (!isStepComplete()) return {};
	const int place = m_pass.getCurrentMaxIndex();
	const TutorialMission &first = step()->missions.front(), *premium = step()->premiumMission();
	// Queued even without the premium pass, so that buying it later still pays for this step.
	if (premium) m_pass.m_unclaimedPremiumReward.push_back({place, premium->m_id});
	if (step()->missions.size() == 1)
		Log::info("SpecialMissionPopup; No Premium Reward Fround - ", m_group->groupName, ": ID: ", first.m_id);
	// This moves the pass on, which is why place was read beforehand and why step() below already
	// means the next one.
	m_pass.destroyMission(place, false);
	if (!step()) m_pass.addCompletedSpecialMissionGroup(m_pass.currentMissionGroup);

	AnalyticsManager::LogFirebaseEvent("event_pass", {{"free_reward_claimed", place}});
	SeasonPrize free = SeasonPrize::of(first);
	free.losesNothing = losesNothing;
	Claim claim{free.give()};
	// With the premium pass active the queue was empty at the top, so this pays the premium of the
	// step just claimed.
	if (owesPremium()) claim.premium = payOwedPremium();
	if (first.claimAction == TutorialMission::MissionClaimAction::PlayDialog) claim.dialog = first.dialog;
	Player::Save(false);
	return claim;
}

// Nothing for one that this version of the game no longer has.
SeasonPrize PassTrack::oldestOwedPremium() const {
	const UnclaimedPremiumReward& oldest = m_pass.m_unclaimedPremiumReward.front();
	const TutorialMission* mission = m_group->getMission(oldest.poolID, oldest.missionID);
	SeasonPrize prize = mission ? SeasonPrize::of(*mission) : SeasonPrize();
	prize.losesNothing = true;
	return prize;
}

SeasonPrize PassTrack::payOwedPremium() {
	const SeasonPrize oldest = oldestOwedPremium();
	// Struck off before give, as in claim: a save made while a hero arrives then no longer holds
	// the debt.
	m_pass.m_unclaimedPremiumReward.erase(m_pass.m_unclaimedPremiumReward.begin());
	AnalyticsManager::LogFirebaseEvent("event_pass", {{"premium_reward_claimed", ++m_pass.m_claimedPremiumIndex}});
	const SeasonPrize given = oldest.give();
	Player::Save(false);
	return given;
}
