/*
 * Adds the daily gems to the garrison after an ad and moves the ready time to the next midnight.
 * The shop's button inherits all of that and changes only when it is seen and how it looks.
 */
#include "shop/ads/buttons/AdsButton_FreeGem.h"

#include "core/Player.h"
#include "frame/widgets/CountdownLabel.h"
#include "rewards/FlyingReward.h"
#include "shop/ads/AdsController.h"
#include "shop/screen/Shop.h"

LISTED(AdsButton_FreeGem_MainUI)
LISTED(AdsButton_FreeGem)

bool AdsButton_FreeGem_MainUI::isDue() const { return Player::instance().notifManager.IsFreeGemAvailable(); }

void AdsButton_FreeGem_MainUI::give() {
	Player& player = Player::instance();
	// Counts from midnight and not from the claim: gems taken at 23:50 have a ready time ten
	// minutes away.
	player.m_freeGemReadyTime = ZevrinTimeWrapper::Today().addDays(1);
	player.garrison.add(RewardEnum::Gem, m_amount);
	m_flyingReward->Show(m_amount);
}

// Once the gems are taken the button needs no ad, as it then only shows the countdown.
bool AdsButton_FreeGem::isOffered() const { return !isDue() || AdsController::IsAvailable(); }

void AdsButton_FreeGem::showOffer() {
	m_button->setInteractable(isDue());
	m_buttonText->countTo(Player::instance().m_freeGemReadyTime);
	m_shop->CheckFreeGemAd();
}
