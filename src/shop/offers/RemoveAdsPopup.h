#pragma once

#include "frame/screens/Window.h"

// Says that whoever buys anything sees no more interstitials, and leads to the gems.
class RemoveAdsPopup : public Window {
public:
	void GoToShop();

	FIELDS(RemoveAdsPopup)
	OPERATIONS(RemoveAdsPopup, GoToShop)
};
