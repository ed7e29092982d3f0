/*
 * Holds only the LISTED entry of the banners' settings, whose members stand in the header.
 */
#include "online/alliance/AllianceBannerSettings.h"

LISTED(AllianceBannerSettings)
