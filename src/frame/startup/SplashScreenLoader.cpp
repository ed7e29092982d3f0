/*
 * Reports two startup steps to Loader in a fixed order. Between them it logs two analytics events,
 * but only if GDPRManager has started.
 */
#include "frame/startup/SplashScreenLoader.h"

#include "frame/startup/GDPRManager.h"
#include "frame/startup/Loader.h"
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
