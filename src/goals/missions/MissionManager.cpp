/*
 * Owns the running missions and joins them to their definitions in the settings. A normal mission
 * has the ID of its definition, while a repeating one has that ID plus repeatingIdOffset and
 * remembers the original, and lookups rely on this split. Both ways of changing an amount go
 * through progress, which saves and then tells the callback whether the goal is reached.
 * validateAndCleanupMissions drops missions without a definition and renews the repeating IDs.
 */
#include "goals/missions/MissionManager.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "goals/missions/MissionSettings.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"

#include <algorithm>

namespace {
using Severity = GameAnalyticsManager::Severity;

// Why a saved mission can't be kept; empty when it can.
std::string flawOf(const Mission& mission) {
	const int definition = mission.getOriginalMissionId();
	if (MissionSettings::instance().hasMission(definition)) return "";
	if (!mission.m_isRepeating) return joined("Removing invalid normal mission: ", mission.m_id);
	// -1 is what m_originalMissionId holds when none was set, so this case is told apart from a
	// definition that no longer exists.
	if (definition == -1)
		return joined("Removing corrupted repeating mission: ", mission.m_id, " (missing original ID)");
	return joined("Removing repeating mission with missing original: ", mission.m_id, " -> ", definition);
}

// What is reported of a failure names the operation, "update" or "setAmount".
template<class Change> void progress(const MissionManager& manager, int id, const std::string& operation,
                                     const MissionManager::Progressed& callback, Change changed) {
	const std::string caller =
	    joined("MissionManager ", operation == "update" ? "updateMission" : "setMissionAmount", "() - Mission ");
	const Ref<Mission> mission = manager.getMission(id);
	if (!mission) {
		Log::error(caller, "with ID ", id, " not found!");
		return GameAnalyticsManager::NewErrorEvent(Severity::Error,
		                                           joined("Mission not found for ", operation, ": ", id));
	}
	mission->m_currentAmount = changed(mission->m_currentAmount);
	const MissionBase* definition = manager.getMissionResourceWithId(id);
	if (!definition) {
		Log::error(caller, "resource not found for ID: ", id);
		return GameAnalyticsManager::NewErrorEvent(Severity::Error,
		                                           joined("Mission resource not found for ", operation, ": ", id));
	}
	// Saves before the callback, which may go on to finish or remove the mission. The callback
	// runs after each successful change, not just the last: for a goal of 5 it gets false at 4,
	// and true at 5 and again at 7.
	Player::Save(false);
	callback(id, mission->m_currentAmount >= definition->m_amount);
}
} // namespace

void MissionManager::createMission(int id) {
	m_currentMissions.push_back(std::make_unique<Mission>(id));
	logMissionEvent(id, "started");
	increaseCurrentMaxIndex();
	Player::Save(false);
}

void MissionManager::createRepeatingMission(const MissionBase* missionBase) {
	if (!missionBase) return;
	Mission& mission =
	    *m_currentMissions.emplace_back(std::make_unique<Mission>(missionBase->m_id + repeatingIdOffset));
	// The flag and the original ID belong together. Without the flag, getOriginalMissionId would
	// give the shifted ID, for which no definition is looked up.
	mission.m_isRepeating = true;
	mission.setOriginalMissionId(missionBase->m_id);
	logMissionEvent(mission.m_id, "repeating_started");
	Player::Save(false);
}

void MissionManager::updateMission(int id, int amount, const Progressed& callback) {
	progress(*this, id, "update", callback, [amount](int before) {
		// Adds in 64 bits, so a large gain can't overflow an int, and then stops at the highest
		// count allowed.
		return static_cast<int>(std::min<std::int64_t>(std::int64_t{before} + amount, Mend::mostCounted));
	});
}

void MissionManager::setMissionAmount(int id, int amount, const Progressed& callback) {
	// Replaces the old amount, which may therefore also fall.
	progress(*this, id, "setAmount", callback, [amount](int) { return amount; });
}

bool MissionManager::destroyMission(int id, bool skip) {
	// The time of the skip is what canSkip compares, so finishing a mission in the ordinary way
	// doesn't use up the day's skip.
	if (skip) m_skipTime = ZevrinTimeWrapper::Now();
	logMissionEvent(id, skip ? "skipped" : "finished");
	removeMission(id);
	Player::Save(false);
	return false;
}

void MissionManager::removeMission(int id) {
	const auto found = std::ranges::find(m_currentMissions, id, &Mission::m_id);
	if (found != m_currentMissions.end()) m_currentMissions.erase(found);
}

void MissionManager::validateAndCleanupMissions() {
	ZevrinTimeWrapper::CutBack(m_skipTime);
	std::erase_if(m_currentMissions, [](const std::unique_ptr<Mission>& mission) {
		const std::string flaw = flawOf(*mission);
		if (!flaw.empty()) GameAnalyticsManager::NewErrorEvent(Severity::Warning, flaw);
		return !flaw.empty();
	});
	for (const auto& mission : m_currentMissions) {
		// Derives the ID from the original again, so a mission saved under another offset still
		// lands where lookups expect it. This comes after the cleanup, when the originals of those
		// that remain are known to exist.
		if (mission->m_isRepeating) mission->m_id = mission->getOriginalMissionId() + repeatingIdOffset;
	}
}

const MissionBase* MissionManager::getMissionResourceWithId(int id) const {
	// An ID below the offset leads straight to the settings. A higher one says nothing certain
	// about its definition until the running mission gives its original, so a repeating mission
	// that isn't running yields null and a warning.
	if (id < repeatingIdOffset) return MissionSettings::instance().getMissionBase(id);
	const Ref<Mission> mission = getMission(id);
	if (mission && mission->m_isRepeating)
		return MissionSettings::instance().getMissionBase(mission->getOriginalMissionId());
	GameAnalyticsManager::NewErrorEvent(Severity::Warning,
	                                    joined("Repeating mission not found in current missions: ", id));
	return nullptr;
}

std::vector<MissionBase> MissionManager::getMissionResourcesWithType(MissionType mt) const {
	std::vector<MissionBase> definitions;
	for (const auto& mission : m_currentMissions) {
		const MissionBase* definition = getMissionResourceWithId(mission->m_id);
		if (!definition || definition->m_type != mt) continue;
		// A repeating mission gets its own ID in the copy. With the definition's ID, progress
		// would go to a normal mission of that ID or to none.
		definitions.push_back(mission->m_isRepeating ? definition->goalAs(mission->m_id) : *definition);
	}
	return definitions;
}

Ref<Mission> MissionManager::getMission(int id) const {
	const auto found = std::ranges::find(m_currentMissions, id, &Mission::m_id);
	if (found != m_currentMissions.end()) return found->get();
	Log::info("MissionManager getMission(", id,
	          ") - Mission not found in current missions list. This may happen during save loading.");
	return {};
}

bool MissionManager::isMissionComplete(int id) const {
	const Ref<Mission> mission = getMission(id);
	// The definition is sought only when the mission is running, so a definition that was found
	// also proves that the mission can be read below.
	const MissionBase* definition = mission ? getMissionResourceWithId(id) : nullptr;
	if (definition) return mission->m_currentAmount >= definition->m_amount;
	Log::info("MissionManager isMissionComplete(", id, ") - Mission ", mission ? "resource " : "",
	          "not found, returning false");
	return false;
}

// Compares calendar days, not hours: after a skip at 23:50 the next is allowed at midnight.
bool MissionManager::canSkip() const { return ZevrinTimeWrapper::Today() > m_skipTime.date(); }

void MissionManager::setUsingRepeatingMissions(bool isUsing) {
	m_usingRepeatingMissions = isUsing;
	Player::Save(false);
}

void MissionManager::logMissionEvent(int id, const std::string& missionState) const {
	AnalyticsManager::LogFirebaseEvent("mission", {{"id", id}, {"state", missionState}});
}
