/*
 * Decides when the tutorial ends and reports it, and answers the overlay's questions about its
 * shade. The end comes either from the claim of the last mission or from Load, which catches up on
 * a save where that claim is recorded but the tutorial still runs. Both go through EndTutorial,
 * which tells its listeners through OnTutorialComplete.
 */
#include "story/tutorial/TutorialManager.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "story/tutorial/TutorialMissionSettings.h"
#include "story/tutorial/overlay/CutOutControl.h"
#include "story/tutorial/overlay/ObjectHolder.h"
#include "story/tutorial/overlay/TutorialType.h"

void TutorialManager::Load() {
	// Which buttons of the hall the player had, and had pressed. Nothing asks for it.
	std::erase_if(m_completedPopupTutorials, [](const std::string& id) { return id.starts_with("hall_"); });
	// m_isTutorial has to be asked as well: once the tutorial is over, hasCompletedMission is true
	// for any mission, and the end would be reported at every load.
	if (m_isTutorial && m_missionManager.hasCompletedMission(TutorialMissionSettings::instance().lastMissionId()))
		EndTutorial();
}

void TutorialManager::EndTutorial() {
	// Cleared before the event below, so that its listeners find the tutorial over.
	m_isTutorial = false;
	const Player& player = Player::instance();
	const TimeSpan time = ZevrinTimeWrapper::Now() - player.m_startTime;
	AnalyticsManager::LogFirebaseEvent("tutorial_full",
	                                   {{"session", player.sessionCount}, {"time", time.totalSeconds()}});
	GameAnalyticsManager::NewDesignEvent(joined("tutorial_full:", player.sessionCount, ":", time.totalSeconds()));
	OnTutorialComplete();
}

void TutorialManager::sendAnalyticsEvent() { ++Player::instance().tutManager.m_eventIndex; }

void TutorialManager::HideFade() const {
	if (!m_objHolder || !m_objHolder->m_cutOutCtrl) return Log::info("TutorialManager HideFade(): there is no shade");
	m_objHolder->m_cutOutCtrl->hideCutOut();
}

// Without a scripted step, taps are swallowed.
FadeType TutorialManager::getFadeType() const { return m_currentTut ? m_currentTut->m_FadeType : FadeType::Blocking; }
