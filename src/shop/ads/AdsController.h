#pragma once

#include "engine/base/Event.h"

// What the rest of the game asks of ads.
class AdsController {
public:
	// Once the player is loaded.
	static void Init();

	// Whether a rewarded ad can be asked for. A button that hears no waits for onAdAvailableCallback.
	static bool IsAvailable();
	// A rewarded ad has been loaded. Every scene change takes all listeners away.
	static inline Event<> onAdAvailableCallback;

	// Neither callback runs when the player leaves the ad early, or while another ad is under way. Success may come
	// late, even after failure: what it pays for may be gone by then.
	static void ShowRewardedAd(Action<> failedCallback, Action<> successCallback);
	// The same as every button wants it: a failure is told to the player, a success noted under the ad's id.
	static void WatchFor(const std::string& adId, Action<> onPaid);
	// At a natural break, which the placement names. Most requests show nothing.
	static void ShowInterstitial(std::string_view placement);
	// The next interstitial may come in a minute, whenever the last one was.
	static void DelayInterstitial();

private:
	static void onSceneChanged() { onAdAvailableCallback.removeAll(); }
};
