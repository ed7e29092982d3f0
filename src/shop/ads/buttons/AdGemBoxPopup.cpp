#include "shop/ads/buttons/AdGemBoxPopup.h"

#include "core/Player.h"
#include "core/scenes/CoroutineManager.h"
#include "frame/popups/PlayerRests.h"
#include "hall/MainUI.h"
#include "shop/ads/AdsController.h"
#include "shop/ads/buttons/AdsButton_FreeGem.h"

LISTED(AdGemBoxPopup)
LISTED(InstantiatorAdGemBox)

namespace {
Task remindInTheHall() {
	co_await until([] { return playerRests() && MainUI::instance; });
	Player& player = Player::instance();
	if (player.tutManager.m_isTutorial || !AdsController::IsAvailable()) co_return;
	if (player.notifManager.PromptsDailyGem()) lazy<AdGemBoxPopup>()->Show();
}
} // namespace

void AdGemBoxPopup::ShowAd() {
	Hide();
	MainUI::instance->object()->findBelow<AdsButton_FreeGem_MainUI>()->WatchAd();
}

// The screen that asks is closing.
void InstantiatorAdGemBox::Show() { CoroutineManager::instance().start(remindInTheHall()); }
