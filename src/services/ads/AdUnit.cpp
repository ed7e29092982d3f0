/*
 * Takes an ad through load, show and finish. The waiting parts run as tasks, take their failures
 * and delays from the service's troubles, and end in an event.
 */
#include "services/ads/AdUnit.h"

#include "services/ads/AdService.h"

LISTED(AdUnit)

namespace {
// Ads go on while the game is held.
Task realSeconds(double seconds) {
	co_await nextFrame();
	co_await until([] { return false; }, seconds);
}
} // namespace

void AdUnit::load() {
	if (m_loading) return OnLoadFailed({AdError::alreadyLoading, "An ad is being loaded"});
	m_loading = start(Load());
}

Task AdUnit::Load() {
	co_await nextFrame();
	// Cleared before the events, so that a listener may call load again at once.
	m_loading = {};
	if (const int code = AdService::instance().troubles.loadError) co_return OnLoadFailed({code, "No ad was loaded"});
	m_isReady = true;
	OnLoaded();
}

// The ad is used up here, even if showing it then fails.
void AdUnit::show() { start(Show(std::exchange(m_isReady, false))); }

Task AdUnit::Show(bool wasReady) {
	AdService& service = AdService::instance();
	co_await realSeconds(service.troubles.displayDelay);
	// Checked after the delay, as the other unit's ad may have come on screen meanwhile; that
	// gives notReady too.
	const int code = wasReady && !service.m_onScreen ? service.troubles.displayError : AdError::notReady;
	if (code != 0) co_return OnDisplayFailed({code, "The ad can't be shown"});
	service.present(*this);
	OnDisplayed();
}

void AdUnit::finish(bool wasWatched) {
	AdService::instance().m_onScreen = {};
	if (wasWatched && m_format == AdFormat::Rewarded) start(Reward());
	OnClosed();
}

Task AdUnit::Reward() {
	if (const double delay = AdService::instance().troubles.rewardDelay; delay > 0) co_await realSeconds(delay);
	OnRewarded();
}
