/*
 * Hides this popup first, and then shows the one for rating.
 */
#include "frame/popups/LikeTheGamePopup.h"

#include "frame/popups/RateUsPopup.h"

LISTED(LikeTheGamePopup)

void LikeTheGamePopup::OpenRateUsPopup() {
	Hide();
	m_rateUsPopup->Show();
}
