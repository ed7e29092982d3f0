#pragma once

#include "engine/scene/Persistent.h"
#include "services/ads/AdUnit.h"

#include <optional>

// The ad service of a desktop. It sends and fetches nothing: its ads are clips that come with the game, shown in turn
// on a screen that the game provides.
class AdService : public Persistent<AdService> {
public:
	// Plays the clip of that number, which only ever grows, and ends with the unit's finish().
	using Presenter = Action<Ref<AdUnit>, int>;
	using Started = Action<std::optional<AdError>>;

	// With consent it remembers from one run to the next which clip's turn it is; without, it stores nothing.
	void Init(bool hasConsent, Presenter presenter, Started started);
	AdUnit& unit(AdFormat format) { return format == AdFormat::Rewarded ? *m_rewarded : *m_interstitial; }

	// All that goes wrong with ads elsewhere, on demand: codes to fail with, and seconds to be late by.
	struct Troubles {
		int startError = 0, loadError = 0, displayError = 0;
		double displayDelay = 0, rewardDelay = 0;
	} troubles;

private:
	friend class AdUnit;
	void created() override;
	Task Start(Started started);
	void present(AdUnit& unit);

	Ref<AdUnit> m_rewarded, m_interstitial, m_onScreen;
	Presenter m_presenter;
	bool m_hasConsent = false;
	int m_nextClip = 0;

	FIELDS(AdService)
};
