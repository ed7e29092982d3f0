/*
 * Marks the game as rated and saves that before the rating page opens, so the mark stands even if
 * the player doesn't return.
 */
#include "online/rating/RateUsPopup.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/application/Platform.h"

LISTED(RateUsPopup)

void RateUsPopup::openStore() {
	Player::instance().m_ratedTheGame = 999; // never asked again
	Player::Save(false);
	Platform::openAddress(GarrisonSettings::platformSettings().m_ratingPage);
	Hide();
}
