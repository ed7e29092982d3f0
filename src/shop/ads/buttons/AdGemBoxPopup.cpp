#include "shop/ads/buttons/AdGemBoxPopup.h"

#include "core/Player.h"
#include "frame/popups/PlayerRests.h"
#include "hall/MainUI.h"
#include "shop/ads/AdsController.h"
#include "shop/ads/buttons/AdsButton_FreeGem.h"

LISTED(AdGemBoxPopup)
LISTED(InstantiatorAdGemBox)

void AdGemBoxPopup::ShowAd() {
	Hide();
	MainUI::instance->object()->findBelow<AdsButton_FreeGem_MainUI>()->WatchAd();
}

void InstantiatorAdGemBox::Show() {
	if (!m_reminding) m_reminding = start(remind());
}

Task InstantiatorAdGemBox::remind() {
	co_await until(PlayerRests());
	Player& player = Player::instance();
	if (player.tutManager.m_isTutorial || !AdsController::IsAvailable()) co_return;
	if (player.notifManager.PromptsDailyGem()) lazy<AdGemBoxPopup>()->Show();
}
