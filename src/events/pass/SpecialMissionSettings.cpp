/*
 * Finds the pass's steps and missions in the settings asset. An event's name is cut to its start
 * by getStartString, which is what the groups are listed under, and currentGroup also demands that
 * the saved event is live. The pointers lead into the asset's own vectors, so callers borrow them
 * and must not free them.
 */
#include "events/pass/SpecialMissionSettings.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/SeasonRule.h"

LISTED(SpecialMissionSettings)

namespace {
const Rule<SpecialMissionSettings::SpecialMissionGroup>
    s_passRule([](const SpecialMissionSettings::SpecialMissionGroup& pass) { demandSeason(pass.groupName); });
const Rule<SpecialMissionSettings::MissionPool> s_passStepRule([](const SpecialMissionSettings::MissionPool& step) {
	Rules::demandText({"Game", step.missionName});
});
} // namespace

const TutorialMission* SpecialMissionSettings::MissionPool::premiumMission() const {
	// A second mission whose reward is NONE counts as no premium mission.
	return missions.size() > 1 && missions[1].m_RewardType != RewardEnum::NONE ? &missions[1] : nullptr;
}

auto SpecialMissionSettings::SpecialMissionGroup::getMissionPool(int id) const -> const MissionPool* {
	// Of five steps, 0 to 4 are valid. An index of 5, reached once all are claimed, gives null.
	return id >= 0 && id < stepCount() ? &missionPools[id] : nullptr;
}

const TutorialMission* SpecialMissionSettings::SpecialMissionGroup::getMission(int poolId, int missionId) const {
	const MissionPool* pool = getMissionPool(poolId);
	if (!pool) {
		Log::info("SpecialMissionSettings getMissionBase(int) id is too big!");
		return nullptr;
	}
	// Only this step's missions are searched, so an id has to be unique within its step and not
	// across the pass.
	const auto found = std::ranges::find(pool->missions, missionId, &MissionBase::m_id);
	return found == pool->missions.end() ? nullptr : &*found;
}

bool SpecialMissionSettings::SpecialMissionGroup::isAvailable(const std::string& eventName) const {
	const Player& player = Player::instance();
	// Zero skips the date check. With 3, the player gets in from exactly three days after
	// m_startTime.
	const bool hasPlayedEnough =
	    requiredPlayTime == 0 || ZevrinTimeWrapper::Now() >= player.m_startTime.addDays(requiredPlayTime);
	return !player.specialMissionManager.hasCompletedSpecialMissionGroup(eventName) &&
	       player.garrison.Level() >= requiredLevel && hasPlayedEnough;
}

auto SpecialMissionSettings::GetCurrentEventGroup(const std::string& eventName) const -> const SpecialMissionGroup* {
	const auto found =
	    std::ranges::find(missionGroups, ZevUtil::getStartString(eventName), &SpecialMissionGroup::groupName);
	return found == missionGroups.end() ? nullptr : &*found;
}

auto SpecialMissionSettings::currentGroup() const -> const SpecialMissionGroup* {
	const std::string& season = Player::instance().specialMissionManager.currentMissionGroup;
	return ZevrinEventManager::isEventLive(season) ? GetCurrentEventGroup(season) : nullptr;
}
