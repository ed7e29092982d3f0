/*
 * Pays for the ad by ending the running exchange, and sets exchangeAdReadyTime ahead by
 * minutesBetweenAds from now.
 */
#include "shop/ads/buttons/AdsButton_Converter.h"

#include "core/Player.h"
#include "hall/market/MaterialConverter.h"

LISTED(AdsButton_Converter)

bool AdsButton_Converter::isDue() const { return RunningExchange::exists() && !RunningExchange::isDone(); }

void AdsButton_Converter::give() {
	Player::instance().exchangeAdReadyTime = ZevrinTimeWrapper::Now().addMinutes(RunningExchange::minutesBetweenAds);
	m_materialConverter->endExchange();
}
