#pragma once

#include "frame/screens/Window.h"

// Reminds the player of the day's free gems, and passes the wish for them on to the main screen's button.
class AdGemBoxPopup : public Window {
public:
	void ShowAd();

	FIELDS(AdGemBoxPopup)
	OPERATIONS(AdGemBoxPopup, ShowAd)
};

// Opens that reminder when a screen that closes asks for it, at most once in six hours.
class InstantiatorAdGemBox : public Component {
public:
	void Show();

	FIELDS(InstantiatorAdGemBox)
	OPERATIONS(InstantiatorAdGemBox, Show)
};
