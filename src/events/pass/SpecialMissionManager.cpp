/*
 * Keeps the saved progress of the pass's present step. The overrides that count first check that
 * the mission is known and its event live, then leave the counting to MissionManager. What a
 * currency mission gains beyond its target goes into m_collectedCurrencyRest, and createMission
 * draws on that for a later prewarmed mission of the same currency.
 */
#include "events/pass/SpecialMissionManager.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "events/pass/SpecialMissionSettings.h"

LISTED(SpecialMissionManager)

namespace {
// The missions stay until the next event, but nothing counts for them any more.
bool isRunning(const SpecialMissionManager& pass) { return ZevrinEventManager::isEventLive(pass.currentMissionGroup); }
} // namespace

void SpecialMissionManager::setActivePremium(bool active) {
	// The purchase is looked up under the group's name, so currentMissionGroup must be set first;
	// a pass bought for one event doesn't activate another's.
	_activePremium = active && Player::instance().garrison.hasBought("PremiumEventPass" + currentMissionGroup);
}

// Missions.

void SpecialMissionManager::createMission(int id) {
	Mission& mission = *m_currentMissions.emplace_back(std::make_unique<Mission>(id));
	// The definition is sought in the step at m_currentMaxIndex, so the index must already have
	// moved on when a new step's missions are made.
	if (const MissionBase* definition = getMissionResourceWithId(id); definition && definition->m_prewarm)
		mission.m_currentAmount = RetrieveCurrency(definition->m_CurrencyMissionRewardType, definition->m_amount);
	logMissionEvent(id, "started");
	Player::Save(false);
}

void SpecialMissionManager::updateMission(int id, int amount, const Progressed& callback) {
	const Ref<Mission> mission = getMission(id);
	const MissionBase* definition = getMissionResourceWithId(id);
	if (!mission || !definition || !isRunning(*this)) return;
	const int missing = std::max(0, definition->m_amount - mission->m_currentAmount);
	// With a target of 100, progress of 80 and a gain of 50, 20 are missing: 30 are set aside and
	// 20 counted. Other mission types pass the whole gain on.
	const int surplus = definition->m_type == MissionType::Currency ? std::max(0, amount - missing) : 0;
	if (surplus > 0) SaveMissionCurrency(definition->m_CurrencyMissionRewardType, surplus);
	MissionManager::updateMission(id, amount - surplus, callback);
}

void SpecialMissionManager::setMissionAmount(int id, int amount, const Progressed& callback) {
	if (getMission(id) && getMissionResourceWithId(id) && isRunning(*this))
		MissionManager::setMissionAmount(id, amount, callback);
}

bool SpecialMissionManager::destroyMission(int /*step*/, bool /*skip*/) {
	// Both arguments are ignored: all missions of the step go at once, and the index moves before
	// saving, so no finished step is saved as the present one.
	m_currentMissions.clear();
	increaseCurrentMaxIndex();
	Player::Save(false);
	return false;
}

const MissionBase* SpecialMissionManager::getMissionResourceWithId(int id) const {
	const auto* group = SpecialMissionSettings::instance().GetCurrentEventGroup(currentMissionGroup);
	return group ? group->getMission(m_currentMaxIndex, id) : nullptr;
}

// What was gained beyond a target.

void SpecialMissionManager::SaveMissionCurrency(RewardEnum currency, int amount) {
	const auto rest = std::ranges::find(m_collectedCurrencyRest, currency, &RestCurrency::m_currency);
	if (rest == m_collectedCurrencyRest.end()) return m_collectedCurrencyRest.push_back({currency, amount});
	// Adds no more than the room left below Mend::mostCounted, so the sum can't overflow.
	rest->m_currentAmound += std::min<int>(amount, Mend::mostCounted - rest->m_currentAmound);
}

int SpecialMissionManager::RetrieveCurrency(RewardEnum currency, int missionAmount) {
	const auto rest = std::ranges::find(m_collectedCurrencyRest, currency, &RestCurrency::m_currency);
	if (rest == m_collectedCurrencyRest.end()) return 0;
	// With 30 kept and a target of 20, 20 are taken and 10 stay for a later mission.
	const int taken = std::min(rest->m_currentAmound, missionAmount);
	rest->m_currentAmound -= taken;
	return taken;
}

// Groups.

void SpecialMissionManager::addCompletedSpecialMissionGroup(const std::string& missionGroup) {
	m_completedSpecialMissionGroups.insert(missionGroup);
	m_lastCompletedSpecialMissionTime = ZevrinTimeWrapper::Now();
	m_currentMissions.clear();
}

bool SpecialMissionManager::hasCompletedSpecialMissionGroup(const std::string& missionGroup) const {
	return m_completedSpecialMissionGroups.contains(missionGroup);
}

void SpecialMissionManager::ResetCompletedMissionGroup(const std::string& missionGroup) {
	m_completedSpecialMissionGroups.erase(missionGroup);
}

// The completed groups are kept, so a finished event stays closed after this.
void SpecialMissionManager::ResetCurrentMissionGroup() {
	currentMissionGroup.clear();
	m_currentMissions.clear();
	m_collectedCurrencyRest.clear();
	m_unclaimedPremiumReward.clear();
	m_currentMaxIndex = m_claimedPremiumIndex = 0;
	_activePremium = m_completedEvent = false;
	m_lastClearedSpecialMissionTime = ZevrinTimeWrapper::Now();
}
