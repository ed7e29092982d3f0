/*
 * Closes the question first, then opens the rating popup in its place.
 */
#include "app/popups/LikeTheGamePopup.h"

LISTED(LikeTheGamePopup)

void LikeTheGamePopup::OpenRateUsPopup() {
	Hide();
	m_rateUsPopup->Show();
}
