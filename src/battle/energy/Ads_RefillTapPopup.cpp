/*
 * Offers an ad that refills the battle energy, and redraws the ad's state and the minigames'
 * potions at each timer tick while the popup is shown. The button, its replacement and both
 * countdowns follow from the player's data, so nothing has to be kept in step here.
 */
#include "battle/energy/Ads_RefillTapPopup.h"

#include "battle/rules/BattleEnergy.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "shop/ads/AdsController.h"

LISTED(Ads_RefillTapPopup)

void Ads_RefillTapPopup::offerRefill() {
	offer(BattleEnergy::refillByAd);
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &Ads_RefillTapPopup::timerTick);
	// Drawn at once, since the first tick may be a moment away.
	timerTick();
}

void Ads_RefillTapPopup::timerTick() {
	showAd();
	showMinigameStock();
}

void Ads_RefillTapPopup::showAd() {
	const bool isDue = BattleEnergy::isAdRefillDue(), hasAd = AdsController::IsAvailable();
	m_watchAdButton->setInteractable(isDue && !BattleEnergy::isFull());
	m_watchAdButton->object()->setActive(hasAd);
	m_noAd->setActive(!hasAd);
	isDue ? m_adsTimerText->stop() : m_adsTimerText->countTo(Player::instance().nextBattleEnergyRefill);
}

void Ads_RefillTapPopup::showMinigameStock() {
	MiniGameManager& stock = Player::instance().minigameManager;
	// Before the stock is read, so that potions due by now are counted.
	stock.checkRefill();
	for (int i = 0; i < std::ssize(m_minigamePotions); ++i) m_minigamePotions[i]->setActive(i < stock.availableEnergy);
	stock.availableFull() ? m_minigameResetText->stop() : m_minigameResetText->countTo(stock.nextRefill);
}
