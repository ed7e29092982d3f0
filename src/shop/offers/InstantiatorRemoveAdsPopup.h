#pragma once

#include "frame/screens/Window.h"

// After an interstitial, and not too often, tells the player that any purchase ends them.
class InstantiatorRemoveAdsPopup : public Component {
	void created() override;
	void Show();

	int m_dayCooldown = 2;
	Lazy<Window> m_prefab;

	FIELDS(InstantiatorRemoveAdsPopup, m_dayCooldown, m_prefab)
};
