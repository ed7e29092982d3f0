#pragma once

#include "frame/screens/Window.h"

// Asks whether the player likes the game; those who do may then rate it.
class LikeTheGamePopup : public Window {
public:
	void OpenRateUsPopup();

	// The shop counts the heroes from boxes here, to ask at a happy moment and not too often.
	static inline int m_shouldShowLikeTheGamePopupCount = 0;
	// False spares the next hero's box both the question and an interstitial.
	static inline bool m_shouldShowLikeTheGamePopup = false;

private:
	Lazy<Window> m_rateUsPopup;

	FIELDS(LikeTheGamePopup, m_rateUsPopup)
	OPERATIONS(LikeTheGamePopup, OpenRateUsPopup)
};
