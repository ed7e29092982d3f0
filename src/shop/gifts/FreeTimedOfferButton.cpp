/*
 * Offers the button once the third mission is completed and for as long as a gift is open. When
 * all are collected, firstOpen() equals count(), an index that showOffer() couldn't look up.
 */
#include "shop/gifts/FreeTimedOfferButton.h"

#include "core/Player.h"
#include "frame/widgets/CountdownLabel.h"
#include "shop/gifts/FreeTimedOffers.h"

LISTED(FreeTimedOfferButton)

bool FreeTimedOfferButton::isOffered() const {
	constexpr int lessonThatStartsTheClock = 3;
	return Player::instance().tutManager.m_missionManager.hasCompletedMission(lessonThatStartsTheClock) &&
	       FreeTimedOffers::firstOpen() < FreeTimedOffers::count();
}

void FreeTimedOfferButton::showOffer() {
	const int index = FreeTimedOffers::firstOpen();
	m_timerText->follow([index] { return FreeTimedOffers::timeLeft(index); });
	m_notifImg->setActive(FreeTimedOffers::isReady(index));
}
