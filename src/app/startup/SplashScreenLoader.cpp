/*
 * Starts the analytics, then Firebase where the platform settings have it, and the social services
 * last. Each part reports its step to Loader just before it begins, so the last step reached tells
 * which part was being started.
 */
#include "app/startup/SplashScreenLoader.h"

#include "app/startup/Loader.h"
#include "core/ZevUtil.h"
#include "core/settings/GDPRManager.h"
#include "core/settings/GarrisonSettings.h"
#include "online/accounts/SocialManager.h"
#include "online/accounts/ZevrinFirebaseManager.h"
#include "services/AnalyticsFile.h"
#include "services/GameAnalyticsManager.h"

LISTED(SplashScreenLoader)

void SplashScreenLoader::tryLoadedComplete() {
	Loader::reach(InitializationStep::GameAnalyticsInit);
	// Consent is handed over before the analytics start.
	AnalyticsFile::setConsent(GDPRManager::hasConfirmedGDPR());
	GameAnalyticsManager::Init(ZevUtil::GetUserId(), GDPRManager::hasStarted);
	Loader::reach(InitializationStep::GetSocialInit);
	if (GarrisonSettings::platformSettings().m_hasFirebase) InitFirebase();
	// Comes after InitFirebase, so that where Firebase is used it has been started before this
	// event.
	if (GDPRManager::hasStarted) AnalyticsManager::LogFirebaseEvent("gdpr", {{"age", GDPRManager::gdprAge()}});
	Loader::reach(InitializationStep::SocialManagerInit);
	SocialManager::instance().initSocial();
}

void SplashScreenLoader::InitFirebase() {
	Loader::reach(InitializationStep::FirebaseInit);
	ZevrinFirebaseManager::instance().InitFirebase();
}
