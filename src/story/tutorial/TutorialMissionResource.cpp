/*
 * Answers whether a tutorial mission may begin, is running or is done. The asset doesn't hold the
 * mission's id, so questions about progress first go through the settings to find the mission that
 * uses it, and then ask the player's mission manager about that id. Conditions put the same
 * questions to other assets, which is how one mission waits for another.
 */
#include "story/tutorial/TutorialMissionResource.h"

#include "core/Player.h"
#include "story/tutorial/TutorialMissionSettings.h"

#include <algorithm>

LISTED(TutorialMissionResource)

bool TutorialMissionResource::MissionCondition::hasFulfilled() const {
	switch (conditionType) {
	case ConditionType::Mission:
		return missionResource->hasCompleted();
	case ConditionType::Level:
		return Player::instance().garrison.Level() >= conditionLevel;
	case ConditionType::Trigger:
		return missionResource->hasBeenTriggered();
	default:
		return true;
	}
}

const TutorialMission& TutorialMissionResource::getMissionBase() const {
	const TutorialMission* mission = TutorialMissionSettings::instance().getMissionFromResource(*this);
	// An asset that no mission uses ends here, so hasCompleted and hasBeenTriggered throw for it
	// as well, and isCurrent does during the tutorial.
	if (!mission) throw std::runtime_error(joined("no tutorial mission uses ", described()));
	return *mission;
}

bool TutorialMissionResource::hasBeenMet() const {
	if (missionConditions.empty()) return true;
	const bool last = missionConditions.back().hasFulfilled();
	if (missionConditions.size() == 1) return last;
	// The joint is read from the earlier of the two. With A, B (OR) and C, the result is B || C,
	// whatever A says.
	const MissionCondition& before = missionConditions[missionConditions.size() - 2];
	return before.ifType == MissionCondition::IfType::OR ? before.hasFulfilled() || last
	                                                     : before.hasFulfilled() && last;
}

bool TutorialMissionResource::hasCompleted() const {
	return Player::instance().tutManager.m_missionManager.hasCompletedMission(getMissionBase().m_id);
}

bool TutorialMissionResource::hasBeenTriggered() const {
	return Player::instance().tutManager.m_missionManager.hasTriggeredMission(getMissionBase().m_id);
}

bool TutorialMissionResource::isCurrent() const {
	const TutorialManager& tutorial = Player::instance().tutManager;
	return tutorial.m_isTutorial && tutorial.m_missionManager.isMissionActive(getMissionBase().m_id);
}

int TutorialMissionResource::getGuideIndex(const std::string& guideId) const {
	const auto found = std::ranges::find(guideStrings, guideId);
	// With the steps {a, b, c}, "c" gives 2 and "d" gives -1.
	return found == guideStrings.end() ? -1 : static_cast<int>(found - guideStrings.begin());
}
