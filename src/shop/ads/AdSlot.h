#pragma once

#include "services/ads/AdUnit.h"

// Keeps one ad of a format loaded and sees it onto the screen. A failed load is tried again after ever longer waits;
// an ad that doesn't appear in time counts as failed.
class AdSlot : public Component {
public:
	// Begins to load.
	void Setup(AdUnit& unit);
	bool isSetUp() const { return bool(m_unit); }

	bool isAvailable() const { return m_isAvailable; }
	// An ad was asked for and has neither closed nor failed.
	bool isBusy() const { return m_isShowing || m_watchdog; }
	// False when there is no ad to show; one is loaded for the next time.
	bool Show();
	// Loads an ad unless there is one, or one is on its way or on the screen.
	void LoadGuarded();
	// The next failed load is followed by the shortest wait.
	void ResetBackoff() { m_retryAttempt = 0; }
	// About 2, 4, 8 and 16 seconds, then 30.
	static float NextBackoffSeconds(int attempt);

	Event<> OnAvailable, OnShowFailed;

private:
	void loaded();
	void loadFailed(const AdError& error);
	void displayed();
	void displayFailed(const AdError& error);
	void closed();
	void reloadAfter(double delay);
	Task Announce();
	Task Reload(double delay);
	Task ShowWatchdog();

	Ref<AdUnit> m_unit;
	bool m_isLoading = false, m_isAvailable = false, m_isShowing = false;
	int m_retryAttempt = 0;
	Ref<RunningTask> m_reload, m_watchdog;

	FIELDS(AdSlot)
};
