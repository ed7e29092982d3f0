/*
 * Opens the reminder outside the tutorial when the notification manager prompts for it, and starts
 * the ad through the main screen's own button.
 */
#include "shop/ads/buttons/AdGemBoxPopup.h"

#include "core/Player.h"
#include "hall/MainUI.h"
#include "shop/ads/buttons/AdsButton_FreeGem.h"

LISTED(AdGemBoxPopup)
LISTED(InstantiatorAdGemBox)

void AdGemBoxPopup::ShowAd() {
	Hide();
	MainUI::instance->object()->findBelow<AdsButton_FreeGem_MainUI>()->WatchAd();
}

void InstantiatorAdGemBox::Show() {
	Player& player = Player::instance();
	if (!player.tutManager.m_isTutorial && player.notifManager.PromptsDailyGem()) lazy<AdGemBoxPopup>()->Show();
}
