/*
 * Makes the pass's missions as the timer ticks. PlayerLoadedCallback binds the saved manager, and
 * until then addMissions does nothing. After that, each call follows the calendar first, then
 * creates whatever the present step still lacks and sets up its values.
 */
#include "events/pass/SpecialMissionManagerIngame.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "events/SeasonRecords.h"
#include "events/pass/PassTrack.h"

LISTED(SpecialMissionManagerIngame)

SpecialMissionManagerIngame& SpecialMissionManagerIngame::instance() {
	// Adding the component has to run created(), which sets the pointer that is dereferenced
	// below.
	if (!_specialInstance)
		Object::make("SpecialMissionManagerIngame", World::persistent())->add<SpecialMissionManagerIngame>();
	return *_specialInstance.as<SpecialMissionManagerIngame>();
}

void SpecialMissionManagerIngame::created() {
	_specialInstance = this;
	ExternalTimer::OnTimerTick.add(this, &SpecialMissionManagerIngame::addMissions);
}

// Saved missions that this version of the game doesn't have would keep their step from ever being complete.
void SpecialMissionManagerIngame::PlayerLoadedCallback() {
	manager = &Player::instance().specialMissionManager;
	SeasonRecords::followCalendar();
	std::erase_if(manager->m_currentMissions, [this](const auto& mission) { return !getMissionBase(mission->m_id); });
	init();
}

void SpecialMissionManagerIngame::addMissions() {
	if (!manager) return;
	SeasonRecords::followCalendar();
	if (!SpecialMissionSettings::instance().currentGroup()) return;
	const auto* step = PassTrack().step();
	if (!step || Player::instance().tutManager.m_isTutorial) return;
	if (getCurrentMissions().empty()) Log::info("SpecialMissionManagerIngame initMissions() create new missions");
	for (const TutorialMission& mission : step->missions) {
		// Missions that exist are skipped, so repeated calls neither double them nor restart their
		// progress.
		if (manager->getMission(mission.m_id)) continue;
		manager->createMission(mission.m_id);
		initMissionValues(mission);
	}
}

void SpecialMissionManagerIngame::initMissions() {
	// The definition is dereferenced unchecked, which relies on PlayerLoadedCallback having
	// dropped the missions that have none.
	for (const auto& mission : getCurrentMissions()) initMissionValues(*getMissionBase(mission->m_id));
}
