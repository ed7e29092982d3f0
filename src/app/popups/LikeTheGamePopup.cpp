#include "app/popups/LikeTheGamePopup.h"

#include "app/popups/RateUsPopup.h"

LISTED(LikeTheGamePopup)

void LikeTheGamePopup::OpenRateUsPopup() {
	Hide();
	m_rateUsPopup->Show();
}
