#include "events/pass/SpecialMissionSettings.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/ZevrinEventManager.h"
#include "events/pass/PassTrack.h"

LISTED(SpecialMissionSettings)

namespace {
// After a journey westwards on an event's first night, or with a clock that was put right.
bool isYetToBegin(const std::string& eventName) {
	const auto comesNextAs = [&](const ZevrinEventManager::CurrentEvent& event) {
		return eventName == joined(event.kind(), "_", event.m_startTime().year() + 1);
	};
	return !ZevrinEventManager::isAnyEventLive() &&
	       std::ranges::any_of(ZevrinEventManager::getSettings().m_events, comesNextAs);
}
} // namespace

const TutorialMission* SpecialMissionSettings::MissionPool::premiumMission() const {
	return missions.size() > 1 && missions[1].m_RewardType != RewardEnum::NONE ? &missions[1] : nullptr;
}

auto SpecialMissionSettings::SpecialMissionGroup::getMissionPool(int id) const -> const MissionPool* {
	return id >= 0 && id < stepCount() ? &missionPools[id] : nullptr;
}

const TutorialMission* SpecialMissionSettings::SpecialMissionGroup::getMission(int poolId, int missionId) const {
	const MissionPool* pool = getMissionPool(poolId);
	if (!pool) return nullptr;
	const auto found = std::ranges::find(pool->missions, missionId, &MissionBase::m_id);
	return found == pool->missions.end() ? nullptr : &*found;
}

bool SpecialMissionSettings::SpecialMissionGroup::isAvailable(const std::string& eventName) const {
	const Player& player = Player::instance();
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

// Whether the player may take part is asked once, when the event is first seen. The pass stays as it is until the next
// one begins: a clock that is ahead ends no season for good.
auto SpecialMissionSettings::currentGroup() const -> const SpecialMissionGroup* {
	SpecialMissionManager& pass = Player::instance().specialMissionManager;
	if (!pass.currentMissionGroup.empty()) {
		if (ZevrinEventManager::isEventLive(pass.currentMissionGroup))
			return GetCurrentEventGroup(pass.currentMissionGroup);
		if (isYetToBegin(pass.currentMissionGroup)) return nullptr;
		PassTrack().payWhatIsEarned();
	}
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	const SpecialMissionGroup* group = event ? GetCurrentEventGroup(event->kind()) : nullptr;
	if (!group) return nullptr;
	if (!pass.currentMissionGroup.empty()) {
		pass.addCompletedSpecialMissionGroup(pass.currentMissionGroup);
		pass.ResetCurrentMissionGroup();
	}
	pass.currentMissionGroup = event->name();
	pass.m_completedEvent = !group->isAvailable(event->name());
	if (pass.m_completedEvent) pass.SetCurrentMaxIndex(group->stepCount());
	pass.setActivePremium(!pass.m_completedEvent); // a bought pass outlasts a reset by support
	return group;
}
