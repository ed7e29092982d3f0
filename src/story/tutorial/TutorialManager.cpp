#include "story/tutorial/TutorialManager.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "hall/screen/LevelArrival.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "story/tutorial/TutorialMissionSettings.h"
#include "story/tutorial/overlay/CutOutControl.h"
#include "story/tutorial/overlay/ObjectHolder.h"
#include "story/tutorial/overlay/TutorialType.h"

void TutorialManager::Load() {
	if (m_isTutorial && m_missionManager.hasCompletedMission(TutorialMissionSettings::instance().lastMissionId()))
		EndTutorial();
}

void TutorialManager::EndTutorial() {
	m_isTutorial = false;
	AddCompletedPopupTutorial(LevelArrival::oneByOne);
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

FadeType TutorialManager::getFadeType() const { return m_currentTut ? m_currentTut->m_FadeType : FadeType::Blocking; }
