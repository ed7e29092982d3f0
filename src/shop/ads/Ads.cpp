/*
 * Decides when ads may run and what follows them, using one slot for rewarded ads and one for
 * interstitials. Init starts the service, and its answer sets up the rewarded slot at once and the
 * interstitial one as soon as the player qualifies, which is checked again on scene changes. The
 * callbacks of a rewarded ad wait in members until the unit reports a reward or the slot a
 * failure. A player whose VIP level skips ads is paid without any slot being asked.
 */
#include "shop/ads/Ads.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "core/settings/GDPRManager.h"
#include "engine/data/Preferences.h"
#include "frame/screens/ScreenStack.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "rewards/GiftBox.h"
#include "services/GuestId.h"
#include "services/ads/AdService.h"
#include "shop/ads/AdScreen.h"
#include "shop/ads/AdsController.h"
#include "shop/ads/GamePauseDuringAds.h"
#include "shop/vip/VIP_Settings.h"

LISTED(Ads)

namespace {
constexpr double minutesBetweenInterstitials = 3, minutesDelayInterstitials = 1;

bool skipsAds() {
	return Player::instance().vipManager.isVIPStatusActive() && VIP_Settings::instance().getCurrentLevel().skipAds;
}

bool IsUserValidForInterstitials() {
	const bool hasPaid = Player::instance().garrison.hasMadeAnyPurchase;
	if (hasPaid) Log::info("INTERSTITIAL ADS: Has made purchase...");
	return !hasPaid && !skipsAds();
}

// What asked for the ad may have opened it.
bool isPrizeWaiting() { return GiftBox::holdsSecret() || bool(ScreenStack::instance().top().as<GarrisonLevelUp>()); }

// Counted first, so that the save that follows the reward holds the counts too.
void payForAd(const Action<>& successCallback) {
	Player& player = Player::instance();
	player.dailyqManager.RegisterDailyQuestChange(DailyQuestType::WatchAds, 1);
	++player.stats().misc.adsWatched;
	successCallback();
}
} // namespace

// Both slots exist from here on, as initialized() needs, but have no unit until the service has
// started.
void Ads::created() {
	Persistent::created();
	m_rewarded = object()->add<AdSlot>();
	m_interstitial = object()->add<AdSlot>();
}

void Ads::Init() {
	// m_isStarting covers the time until serviceStarted, when initialized() still says no; without
	// it a second call would start the service again.
	if (skipsAds() || m_isStarting || initialized()) return;
	Log::info("The ad service is starting");
	// The guest id is written only where there is no user id, and before the service starts.
	if (ZevUtil::GetUserId().empty()) Preferences::instance().set("guestId", newGuestId());
	m_isStarting = true;
	AdService::instance().Init(GDPRManager::hasConfirmedGDPR(), &AdScreen::Present, {this, &Ads::serviceStarted});
}

void Ads::serviceStarted(const std::optional<AdError>& error) {
	// Cleared after a failure too, so that a later Init can try again.
	m_isStarting = false;
	if (error) {
		return GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
		                                           joined("OnInitFailed code:", error->code, " msg:", error->message));
	}
	setupRewarded();
	initializeInterstitials();
	SceneChangeEventManager::instance().onSceneChanged.add(this, &Ads::initializeInterstitials);
}

// Rewarded ads

void Ads::setupRewarded() {
	AdUnit& unit = AdService::instance().unit(AdFormat::Rewarded);
	m_rewarded->OnAvailable.add([] {
		Log::info("Rewarded loaded (net:unknown)");
		AdsController::onAdAvailableCallback();
	});
	m_rewarded->OnShowFailed.add(this, &Ads::rewardedFailed);
	// Comes after the slot's listeners are added, since Setup begins to load and the answer must
	// find them.
	m_rewarded->Setup(unit);
	unit.OnDisplayed.add(this, &Ads::rewardedDisplayed);
	unit.OnRewarded.add(this, &Ads::rewardEarned);
	unit.OnClosed.add(this, &Ads::rewardedClosed);
}

bool Ads::IsAvailable() const { return skipsAds() || m_rewarded->isAvailable(); }

void Ads::ShowRewardedAd(Action<> failedCallback, Action<> successCallback) {
	// A request turned away here leaves the callbacks of the running ad untouched. The slot stops
	// being busy as soon as the ad closes, so m_isWatchingAd covers the rest of that frame.
	if (m_rewarded->isBusy() || m_isWatchingAd) return Log::info("Rewarded already showing.");
	if (skipsAds()) return payForAd(successCallback);
	if (!m_rewarded->Show()) return failedCallback();
	Log::info("Showing Rewarded ad");
	// Stored only once the slot has agreed to show; a refused request has already run its failure
	// callback and leaves nothing behind.
	m_failedCallback = std::move(failedCallback);
	m_successCallback = std::move(successCallback);
}

void Ads::rewardedDisplayed() {
	m_isWatchingAd = true;
	GamePauseDuringAds::PauseGame();
}

Task Ads::Resume() {
	// The game stays paused, and further requests are turned away, until the closing frame is
	// over.
	co_await endOfFrame();
	m_isWatchingAd = false;
	GamePauseDuringAds::UnpauseGame();
}

// The task holds the callback itself, since rewardEarned has already emptied the member it came
// from.
Task Ads::Pay(Action<> successCallback) {
	Log::info("Reward granted");
	co_await endOfFrame();
	payForAd(successCallback);
}

// Interstitials

// A player who is spared now may not be after the next scene change.
void Ads::initializeInterstitials() {
	// This runs again on scene changes, and a second Setup would add the slot's handlers to the
	// unit twice.
	if (m_interstitial->isSetUp()) return;
	if (!IsUserValidForInterstitials())
		return Log::info("INTERSTITIAL ADS: User not valid; will check on next scene change");
	Log::info("INTERSTITIAL ADS: Initializing interstitial");
	AdUnit& unit = AdService::instance().unit(AdFormat::Interstitial);
	m_interstitial->Setup(unit);
	unit.OnClosed.add(this, &Ads::interstitialClosed);
}

void Ads::ShowInterstitial() {
	if (Player::instance().tutManager.m_isTutorial || !IsUserValidForInterstitials()) return;
	// Happens even if nothing gets shown: the next failed load is retried after about 2 seconds,
	// while a retry already waiting keeps its time.
	m_interstitial->ResetBackoff();
	start(ShowInterstitialIfDue());
}

Task Ads::ShowInterstitialIfDue() {
	// By the end of the frame, a prize or a rewarded ad that was opened along with this request is
	// there for the checks below to find.
	co_await endOfFrame();
	if (isPrizeWaiting()) co_return Log::info("A prize comes before any interstitial");
	if (m_interstitial->isBusy()) co_return Log::info("Interstitial already showing.");
	if (m_rewarded->isBusy()) co_return;
	if (CanShowNewInterstitial() && m_interstitial->Show()) co_return Log::info("Showing interstitial...");
	Log::info("Interstitial not ready; warming now.");
	// Also reached when only the time isn't up; with an ad already loaded, this does nothing.
	m_interstitial->LoadGuarded();
}

bool Ads::CanShowNewInterstitial() const {
	const bool isTime = ZevrinTimeWrapper::Now() > m_lastInterstitialShown.addMinutes(minutesBetweenInterstitials);
	if (isTime && m_interstitial->isAvailable()) return true;
	Log::info(isTime ? "Interstitial ad is not ready" : "Not enough time has passed for interstitial ad");
	return false;
}

void Ads::interstitialClosed() {
	Log::info("- Interstitial Closed -");
	// Counted from the closing, so the time spent in the ad is no part of the three minutes.
	m_lastInterstitialShown = ZevrinTimeWrapper::Now();
	OnInterstitialClosed();
}

void Ads::DelayInterstitial() {
	// Sets the last showing back so that one minute remains: at 12:00 it becomes 11:58, and the
	// three minutes are over at 12:01.
	m_lastInterstitialShown =
	    ZevrinTimeWrapper::Now().addMinutes(minutesDelayInterstitials - minutesBetweenInterstitials);
}
