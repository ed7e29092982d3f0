#pragma once

#include "frame/popups/HallPopup.h"

class RateUsPopup;

// Asks whether the player likes the game; those who do may then rate it.
class LikeTheGamePopup : public HallPopup {
public:
	void OpenRateUsPopup();

	// Whoever draws heroes from boxes counts them here, to ask at a happy moment and not too often.
	static inline bool m_shouldShowLikeTheGamePopup = true;
	static inline int m_shouldShowLikeTheGamePopupCount = 8;

private:
	Ref<RateUsPopup> m_rateUsPopup;

	FIELDS(LikeTheGamePopup, m_rateUsPopup)
	OPERATIONS(LikeTheGamePopup, OpenRateUsPopup)
};
