#pragma once

#include "frame/screens/Window.h"

// Hands over the thanks for a first purchase. Closed without that, they wait behind their button.
class NewCustomerRewardPopup : public Window {
public:
	void ClaimButton();

	FIELDS(NewCustomerRewardPopup)
	OPERATIONS(NewCustomerRewardPopup, ClaimButton)
};
