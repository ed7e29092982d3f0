#pragma once

#include "engine/data/Enum.h"
#include "engine/scene/Component.h"

// An ad that is watched for a reward, or one that comes between two things that the player does.
ENUM(AdFormat, Rewarded, Interstitial)

struct AdError {
	static constexpr int noFill = 509, alreadyLoading = 627, notReady = 1001;

	int code = 0;
	std::string message;
};

// Where the ads of one format come from, one at a time: it is loaded, shown once, and the next has to be loaded. Every
// answer comes as an event, a frame later at the earliest.
class AdUnit : public Component {
public:
	AdFormat format() const { return m_format; }

	void load();
	bool isReady() const { return m_isReady; }
	void show();
	// The loaded ad is withdrawn, and nobody is told.
	void expire() { m_isReady = false; }

	// The ad's screen calls this when it closes. Only an ad that was watched to its end is rewarded.
	void finish(bool wasWatched);

	Event<> OnLoaded, OnDisplayed, OnRewarded, OnClosed;
	Event<AdError> OnLoadFailed, OnDisplayFailed;

private:
	friend class AdService;
	Task Load();
	Task Show(bool wasReady);
	Task Reward();

	AdFormat m_format = AdFormat::Rewarded;
	bool m_isReady = false;
	Ref<RunningTask> m_loading;

	FIELDS(AdUnit)
};
