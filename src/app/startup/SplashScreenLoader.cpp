#include "app/startup/SplashScreenLoader.h"

#include "app/startup/GDPRManager.h"
#include "app/startup/Loader.h"
#include "services/AnalyticsManager.h"

LISTED(SplashScreenLoader)

void SplashScreenLoader::tryLoadedComplete() {
	Loader::reach(InitializationStep::GameAnalyticsInit);
	if (GDPRManager::hasStarted) {
		AnalyticsManager::LogFirebaseEvent("First_Time_User");
		AnalyticsManager::LogFirebaseEvent("gdpr", {{"age", GDPRManager::gdprAge()}});
	}
	Loader::reach(InitializationStep::SocialManagerInit);
}
