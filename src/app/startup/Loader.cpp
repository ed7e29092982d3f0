/*
 * Runs the start in two parts. The first begins when GDPR_Popup raises OnLoadingComplete: settings
 * are read, LoadRoutine waits for the heroes' names, and the title is told that it can be played
 * from. The second begins with PlayGame: LoadGameSteps waits for the save, the bundles and the
 * texts, and LoadGameScene then sets up the player's services and missions and enters the first
 * scene. Both report their progress through reach.
 */
#include "app/startup/Loader.h"

#include "app/delivery/PADManager.h"
#include "app/language/LocalizationBundleLoader.h"
#include "app/startup/AppStorefrontUpdateChecker.h"
#include "app/startup/GDPR_Popup.h"
#include "app/startup/MissionControllers.h"
#include "app/startup/SplashScreenLoader.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/scene/Time.h"
#include "frame/scenes/SceneLoading.h"
#include "heroes/CatTypeDatabase.h"
#include "online/accounts/SocialManager.h"
#include "online/saves/CloudRecoverDataPopup.h"
#include "services/NotificationPlatform.h"
#include "shop/Purchaser.h"
#include "shop/ads/AdsController.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"

LISTED(Loader)

namespace {
constexpr int framesToShowWhatIsThere = 4;
constexpr double patienceWithStore = 10;
constexpr double StorefrontUpdateTimeout = 20;
} // namespace

// Static, so that MissionControllers can report its steps without having a Loader at hand.
void Loader::reach(InitializationStep step) {
	s_step = step;
	OnStep(step);
}

// Writes the step's number in the enum, such as 3 for LoadPlatformSettings.
void Loader::update() { initializationStepText->setText(joined(static_cast<int>(s_step))); }

void Loader::created() {
	GDPR_Popup::OnLoadingComplete.add(this, &Loader::BeginInitialization);
	CloudRecoverDataPopup::OnRecovered.add(this, &Loader::PlayRecoveredSave);
}

void Loader::BeginInitialization() {
	// The event is static and may be raised again; without this the loading would then begin a
	// second time.
	GDPR_Popup::OnLoadingComplete.remove(this, &Loader::BeginInitialization);
	reach(InitializationStep::LoadGarrisonSettings);
	GarrisonSettings::instance();
	LoadPlatformSettings();
	start(LoadRoutine());
}

void Loader::LoadPlatformSettings() {
	reach(InitializationStep::LoadPlatformSettings);
	// The title runs at 60 whatever the player chose. InitTargetFPS sets the chosen rate.
	Time::setFramesPerSecond(60);
	const Ref<Zevrin_PlatformSettings> settings = GarrisonSettings::instance().m_platformSettings;
	// Logging stays on where there are no platform settings; only settings that turn it off
	// silence it.
	if (settings && !settings->m_enableLogging) Log::setLevel(LogLevel::Silent);
}

Task Loader::LoadRoutine() {
	// Gives the title some frames to appear. The time measured below begins after them.
	co_await WaitMultipleFrames(framesToShowWhatIsThere);
	const DateTime began = Clock::now();
	co_await until([this] { return loadResourceFinished; });
	Log::debug("[L] Loader Load() ", (Clock::now() - began).totalSeconds(), " s loadResourceFinished");
	splashScreenLoader->tryLoadedComplete();
	OnLoadingComplete();

	const std::string& server = GarrisonSettings::platformSettings().m_bundleHost;
	// Without a server there is nowhere to ask for the newest version. The title can be played
	// from by now in either case.
	if (server.empty()) co_return;
	start(AppStorefrontUpdateChecker::CheckForUpdate(joined("https://", server, "/TW/version"), 30));
	start(CheckUpdateTimeout());
}

Task Loader::CheckUpdateTimeout() {
	const auto isOver = [] { return !AppStorefrontUpdateChecker::CheckingForUpdates; };
	co_await until(isOver, StorefrontUpdateTimeout);
	// The wait also ends when time runs out, so the flag is looked at once more.
	if (isOver()) co_return;
	Log::warning("Update check/install timed out after ", StorefrontUpdateTimeout, " seconds.");
	AppStorefrontUpdateChecker::ResetFlags();
}

void Loader::PlayGame() {
	// Only the first call gets through. LoadGameScene clears the flag again if the scene can't be
	// loaded.
	if (std::exchange(hasStartedGame, true)) return;
	SceneLoading::instance().ShowLoadingEarly();
	start(Play());
}

Task Loader::Play() {
	// Lets the loading screen be drawn before the work begins.
	co_await WaitMultipleFrames(framesToShowWhatIsThere);
	co_await LoadGameSteps();
	co_await seconds(1);
	LoadGameScene();
}

Task Loader::LoadGameSteps() {
	using enum InitializationStep;
	const CatTypeDatabase& content = CatTypeDatabase::instance();
	PADManager::instance().StartLoading();
	reach(LoadPlayerSave);
	// The save comes first: LoadGameScene works on the player's record and counts on it being
	// there.
	co_await until(&Player::isPlayerLoaded);
	reach(LoadAssetBundles);
	co_await until([&content] { return content.allBundlesLoaded(); });
	reach(LocBundle);
	co_await until([&content] { return content.LocBundle.hasArrived; });
	reach(ReadXML);
	// The screens of the hall read their texts only once.
	co_await ended(LocalizationBundleLoader::instance().LoadAllSheets());
	reach(PurchaserInit);
	// Without a store there is nothing to buy, but a game to play.
	co_await until([] { return Purchaser::m_isInitialized; }, patienceWithStore);
}

void Loader::LoadGameScene() {
	using enum InitializationStep;
	Player& player = Player::instance();
	NotificationPlatform::instance().ClearBadge();
	reach(AdsInit);
	AdsController::Init();
	reach(TutorialManagerLoad);
	// The tutorial state is loaded before the missions are bound and the first scene is chosen, in
	// the same order as in LoadNewPlayerManager.
	player.tutManager.Load();
	reach(CrossPromoInit);
	player.crossPromotion.init();
	MissionControllers::instance().followPlayer();
	++player.sessionCount;
	// Notes in the save which version last played it.
	player.m_versionCode = GarrisonSettings::instance().m_versionCode;
	player.m_bundleVersionCode = GarrisonSettings::instance().m_bundleVersionCode;
	reach(SocialManagerListenToEvents);
	SocialManager::instance().listenToEvents();
	SceneChangeEventManager::instance().onSceneChanged.add(&Player::flush);
	reach(LoadGameScene);
	ZevUtil::LoadScene(TutorialMissionManagerIngame::firstScene());
	// When loading has begun, the work here is done. Otherwise the title gets its buttons back and
	// PlayGame can be called again.
	if (SceneLoading::instance().isLoading()) return;
	// Its file is damaged, which the player has been told, and is told again on the next try.
	hasStartedGame = false;
	OnLoadingComplete();
}

Task Loader::WaitMultipleFrames(int frames) {
	// Waits once for each frame; zero or less returns without waiting.
	for (; frames > 0; --frames) co_await endOfFrame();
}
