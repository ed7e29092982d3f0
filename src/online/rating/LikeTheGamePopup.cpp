/*
 * Closes the question before it opens the popup for rating.
 */
#include "online/rating/LikeTheGamePopup.h"

LISTED(LikeTheGamePopup)

void LikeTheGamePopup::OpenRateUsPopup() {
	Hide();
	m_rateUsPopup->Show();
}
