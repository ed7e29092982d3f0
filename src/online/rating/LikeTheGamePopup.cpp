#include "online/rating/LikeTheGamePopup.h"

#include "core/settings/GarrisonSettings.h"

LISTED(LikeTheGamePopup)

void LikeTheGamePopup::OpenRateUsPopup() {
	Hide();
	if (!GarrisonSettings::platformSettings().m_ratingPage.empty()) m_rateUsPopup->Show();
}
