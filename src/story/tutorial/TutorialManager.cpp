#include "story/tutorial/TutorialManager.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"

// There are no lessons yet, so that nobody has to wait for their end.
void TutorialManager::Load() {
	if (m_isTutorial) EndTutorial();
}

void TutorialManager::EndTutorial() {
	m_isTutorial = false;
	const Player& player = Player::instance();
	const TimeSpan time = ZevrinTimeWrapper::Now() - player.m_startTime;
	AnalyticsManager::LogFirebaseEvent("tutorial_full",
	                                   {{"session", player.sessionCount}, {"time", time.totalSeconds()}});
	GameAnalyticsManager::NewDesignEvent(joined("tutorial_full:", player.sessionCount, ":", time.totalSeconds()));
	OnTutorialComplete();
}
