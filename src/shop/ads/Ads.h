#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Persistent.h"
#include "shop/ads/AdSlot.h"

#include <optional>

// The rules of ads. A rewarded ad holds the game and pays once it is watched; a VIP who skips ads is paid at once.
// Interstitials keep three minutes apart, never cover a prize, and spare the tutorial, such VIPs, and everyone who ever
// bought something.
// Screens call AdsController, which says what the operations promise.
class Ads : public Persistent<Ads> {
public:
	// Starts the service, unless it runs or the player skips ads.
	void Init();
	bool initialized() const { return m_rewarded->isSetUp(); }

	bool IsAvailable() const;
	void ShowRewardedAd(Action<> failedCallback, Action<> successCallback);
	void ShowInterstitial();
	void DelayInterstitial();

	// The moment to offer a game without them.
	static inline Event<> OnInterstitialClosed;

private:
	void created() override;
	void serviceStarted(const std::optional<AdError>& error);

	void setupRewarded();
	void rewardedDisplayed();
	void rewardedClosed() { start(Resume()); }
	void rewardedFailed() { std::exchange(m_failedCallback, {})(); }
	void rewardEarned() { start(Pay(std::exchange(m_successCallback, {}))); }
	Task Resume();
	Task Pay(Action<> successCallback);

	void initializeInterstitials();
	void interstitialClosed();
	bool CanShowNewInterstitial() const;
	Task ShowInterstitialIfDue();

	Ref<AdSlot> m_rewarded, m_interstitial;
	bool m_isStarting = false;
	bool m_isWatchingAd = false; // until the end of the frame in which a rewarded ad closed
	Action<> m_failedCallback, m_successCallback;
	DateTime m_lastInterstitialShown;

	FIELDS(Ads)
};
