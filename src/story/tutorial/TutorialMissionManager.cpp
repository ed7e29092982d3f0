/*
 * Keeps the saved progress of the tutorial's missions. A mission enters with createMission and
 * leaves with destroyMission, which moves its id to the completed ones, starts its dialog and, for
 * the last mission, ends the tutorial. The definitions come from TutorialMissionSettings; only ids
 * and progress are held here. Creating and claiming save the player, pressing a gate doesn't.
 */
#include "story/tutorial/TutorialMissionManager.h"

#include "core/Player.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/TutorialMissionSettings.h"

#include <algorithm>

LISTED(TutorialMissionManager)

void TutorialMissionManager::createMission(int id) {
	m_currentMissions.push_back(std::make_unique<Mission>(id));
	logMissionEvent(id, "started");
	Player::Save(false);
}

bool TutorialMissionManager::destroyMission(int id, bool) {
	const TutorialMissionSettings& settings = TutorialMissionSettings::instance();
	const TutorialMission* mission = settings.getMission(id);
	removeMission(id);
	m_completedMissions.insert(id);
	logMissionEvent(id, "finished");
	// Listeners find the mission already among the completed ones, but the tutorial not yet ended.
	onMissionComplete();

	const bool hasDialog = mission && mission->claimAction == TutorialMission::MissionClaimAction::PlayDialog;
	// Has to come before EndTutorial, which makes the ingame manager go: playClaimDialog still
	// looks it up to move a guide on.
	if (hasDialog) TutorialMissionManagerIngame::playClaimDialog(*mission);
	Player& player = Player::instance();
	const bool isLast = id == settings.lastMissionId();
	if (isLast) player.tutManager.EndTutorial();
	// Any claim lets the quests run again. If the next mission wants them to stand still,
	// addMissionsInternal sets this anew.
	player.QuestM.m_stopStartedQuests = false;
	Player::Save(false);
	return hasDialog || isLast;
}

const MissionBase* TutorialMissionManager::getMissionResourceWithId(int id) const {
	return TutorialMissionSettings::instance().getMission(id);
}

bool TutorialMissionManager::hasCompletedMission(int missionID) const {
	return m_completedMissions.contains(missionID) || !Player::instance().tutManager.m_isTutorial;
}

void TutorialMissionManager::addTriggeredMission(int missionID) {
	// Recorded before missions are added, so that the choice of the next one can already count on
	// it.
	m_triggeredMissions.insert(missionID);
	MissionManagerIngame::instance().addMissions();
}

void TutorialMissionManager::addPressedGateButton(int missionID, int gateIndex) {
	m_gateButtonsPressed[missionID].push_back(gateIndex);
	onGateOpened(missionID, gateIndex);
}

bool TutorialMissionManager::hasPressedGateButton(int missionID, int buttonID) const {
	const auto pressed = m_gateButtonsPressed.find(missionID);
	// The same button may be listed more than once, as each press is appended.
	return pressed != m_gateButtonsPressed.end() && std::ranges::count(pressed->second, buttonID) > 0;
}

void TutorialMissionManager::logMissionEvent(int id, const std::string& missionState) const {
	GameAnalyticsManager::NewDesignEvent(joined("TutorialMission:", missionState, ":", id));
	AnalyticsManager::LogFirebaseEvent("tutorial_mission", {{"id", id}, {"state", missionState}});
}
