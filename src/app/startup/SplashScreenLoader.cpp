#include "app/startup/SplashScreenLoader.h"

#include "app/startup/Loader.h"
#include "core/ZevUtil.h"
#include "core/settings/GDPRManager.h"
#include "services/AnalyticsFile.h"
#include "services/GameAnalyticsManager.h"

LISTED(SplashScreenLoader)

void SplashScreenLoader::tryLoadedComplete() {
	Loader::reach(InitializationStep::GameAnalyticsInit);
	AnalyticsFile::setConsent(GDPRManager::hasConfirmedGDPR());
	GameAnalyticsManager::Init(ZevUtil::GetUserId(), GDPRManager::hasStarted);
	if (GDPRManager::hasStarted) AnalyticsManager::LogFirebaseEvent("gdpr", {{"age", GDPRManager::gdprAge()}});
	Loader::reach(InitializationStep::SocialManagerInit);
}
