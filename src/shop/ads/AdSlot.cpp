/*
 * Runs a cycle around one ad unit: load, announce, show, close, load again. The unit's events
 * drive it, and the flags for loading, available and showing keep LoadGuarded from asking while an
 * ad is there or on its way. Failures lead to a timed reload, and a watchdog covers a show that
 * never reports back. Setup must come first, since the handlers use the unit without checking it.
 */
#include "shop/ads/AdSlot.h"

#include "engine/base/Random.h"
#include "engine/base/Unicode.h"
#include "services/GameAnalyticsManager.h"

LISTED(AdSlot)

namespace {
// Emptying the reference matters as much as stopping, since isBusy takes a watchdog that is still
// held for a show under way.
void cancel(Ref<RunningTask>& task) {
	if (task) task->stop();
	task = {};
}

std::string retryText(AdFormat format, int code, const std::string& delay, int attempt) {
	if (code != AdError::noFill) return joined(format, " load failed ", code, ". Retry in ", delay, "s.");
	return format == AdFormat::Rewarded
	           ? joined("Rewarded no fill (509). Retrying in ", delay, "s (attempt ", attempt, ").")
	           : joined("Interstitial no fill (509). Retry in ", delay, "s.");
}

void reportAdError(std::string_view what, const AdError& error, AdFormat format) {
	GameAnalyticsManager::NewErrorEvent(
	    GameAnalyticsManager::Severity::Critical,
	    joined(what, " code:", error.code, " msg:", error.message, " fmt:", Unicode::lowerCase(enumText(format))));
}
} // namespace

void AdSlot::Setup(AdUnit& unit) {
	m_unit = unit;
	unit.OnLoaded.add(this, &AdSlot::loaded);
	unit.OnLoadFailed.add(this, &AdSlot::loadFailed);
	unit.OnDisplayed.add(this, &AdSlot::displayed);
	unit.OnDisplayFailed.add(this, &AdSlot::displayFailed);
	unit.OnClosed.add(this, &AdSlot::closed);
	LoadGuarded();
}

void AdSlot::LoadGuarded() {
	if (!m_unit || m_isShowing || m_isAvailable || m_isLoading) return;
	m_isLoading = true;
	m_unit->load();
}

void AdSlot::loaded() {
	cancel(m_reload);
	m_retryAttempt = 0;
	start(Announce());
}

Task AdSlot::Announce() {
	// Until the frame ends m_isLoading stays set, so LoadGuarded asks for no second ad in between.
	co_await endOfFrame();
	m_isLoading = false;
	m_isAvailable = true;
	OnAvailable();
}

void AdSlot::loadFailed(const AdError& error) {
	m_isLoading = m_isAvailable = false;
	// Leaves before the attempt is counted, so this answer neither lengthens the waits nor plans a
	// retry.
	if (error.code == AdError::alreadyLoading)
		return Log::info(m_unit->format(), " load already in progress (627) – ignored.");
	const float delay = NextBackoffSeconds(++m_retryAttempt);
	Log::info(retryText(m_unit->format(), error.code, withDecimals(delay, 1), m_retryAttempt));
	reloadAfter(delay);
	if (error.code != AdError::noFill) reportAdError("OnAdLoadFailed", error, m_unit->format());
}

float AdSlot::NextBackoffSeconds(int attempt) {
	// Attempt 3 gives 8 seconds, spread to between 6.8 and 9.2; attempt 5 would give 32 and is cut
	// to 30. The clamp keeps the shift in range however many loads fail.
	const auto base = static_cast<float>(std::min(1 << std::clamp(attempt, 0, 6), 30));
	return Random::shared().range(0.85f * base, 1.15f * base);
}

void AdSlot::reloadAfter(double delay) {
	cancel(m_reload);
	m_reload = start(Reload(delay));
}

Task AdSlot::Reload(double delay) {
	co_await seconds(delay);
	LoadGuarded();
}

bool AdSlot::Show() {
	if (!m_unit || !m_unit->isReady()) {
		m_isAvailable = false; // the ad may have expired
		LoadGuarded();
		return false;
	}
	// Started before the unit shows, so that an answer given at once finds a watchdog to cancel.
	m_watchdog = start(ShowWatchdog());
	m_unit->show();
	return true;
}

Task AdSlot::ShowWatchdog() {
	co_await seconds(8);
	Log::error(m_unit->format(), " show timeout – reloading.");
	// Dropped before the listeners run, so that isBusy no longer counts the show that timed out.
	m_watchdog = {};
	m_isAvailable = false;
	LoadGuarded();
	OnShowFailed();
}

void AdSlot::displayed() {
	cancel(m_watchdog);
	m_isShowing = true;
	m_isAvailable = false;
}

void AdSlot::displayFailed(const AdError& error) {
	cancel(m_watchdog);
	m_isAvailable = false;
	reportAdError("OnAdDisplayFailed", error, m_unit->format());
	// A fixed wait: a failed show doesn't raise the attempt count, as a failed load does.
	reloadAfter(0.75);
	OnShowFailed();
}

void AdSlot::closed() {
	cancel(m_reload);
	m_isShowing = m_isAvailable = false;
	LoadGuarded();
}
