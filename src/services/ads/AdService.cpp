/*
 * Plays the game's own clips through two units, one for each format, which call present when their
 * ad may go on screen. Both share one clip counter.
 */
#include "services/ads/AdService.h"

#include "engine/data/Preferences.h"

LISTED(AdService)

namespace {
constexpr const char* nextClipKey = "NextAdClip";
}

void AdService::created() {
	Persistent::created();
	m_rewarded = object()->add<AdUnit>();
	m_interstitial = object()->add<AdUnit>();
	m_interstitial->m_format = AdFormat::Interstitial;
}

void AdService::Init(bool hasConsent, Presenter presenter, Started started) {
	m_hasConsent = hasConsent;
	m_presenter = std::move(presenter);
	// The clamp keeps a damaged preference from giving a negative clip: -5 becomes 0.
	if (hasConsent) m_nextClip = std::clamp(Preferences::instance().number(nextClipKey), 0, 1'000'000);
	start(Start(std::move(started)));
}

Task AdService::Start(Started started) {
	co_await nextFrame();
	if (troubles.startError == 0) co_return started(std::nullopt);
	started(AdError{troubles.startError, "The ad service did not start"});
}

void AdService::present(AdUnit& unit) {
	// Set first, since a presenter that calls finish at once would otherwise leave the unit marked
	// as on screen.
	m_onScreen = unit;
	m_presenter(unit, m_nextClip++);
	if (m_hasConsent) Preferences::instance().set(nextClipKey, m_nextClip);
}
