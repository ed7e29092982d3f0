#include "app/popups/InstantiatorFreeRewardPopup.h"

#include "app/popups/FreeRewardPopup.h"
#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/markers/LocalPushManager.h"
#include "core/texts/ReadXML.h"
#include "frame/popups/PopupFlowManager.h"

LISTED(InstantiatorFreeRewardPopup)

namespace {
constexpr int daysAway = 5;

bool isDue(const Player& player) {
	return !player.m_hasClaimedFreeLoginReward && !player.tutManager.m_isTutorial &&
	       player.m_freeLoginRewardStartTime.addDays(daysAway) <= ZevrinTimeWrapper::Now();
}

void remindLater(const char* text) {
	LocalPushManager::Notification(PushNotifEnum::PlayGameReminder, daysAway * 24 * 60,
	                               ReadXML::getString(ReadXML::Game, text));
}
} // namespace

void InstantiatorFreeRewardPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorFreeRewardPopup::Show);
	Player& player = Player::instance();
	if (player.m_hasClaimedFreeLoginReward || isDue(player)) return remindLater("notif_playgamereminder");
	player.m_freeLoginRewardStartTime = ZevrinTimeWrapper::Now();
	remindLater("notif_loginforfreegems");
}

void InstantiatorFreeRewardPopup::Show() {
	if (!isDue(Player::instance())) return m_popupFlowManager->NextPopup(false);
	m_prefab->Show({this, &InstantiatorFreeRewardPopup::HidePopupCallback});
}

void InstantiatorFreeRewardPopup::HidePopupCallback() {
	Player::instance().m_hasClaimedFreeLoginReward = true;
	remindLater("notif_playgamereminder");
	Player::Save(false);
	popupPurchaseCompleteDefault->Show();
	m_popupFlowManager->NextPopupAfter(popupPurchaseCompleteDefault.get());
}
