/*
 * Takes its turn in the popup flow with a gift for returning players. Show opens it if it is due,
 * and HidePopupCallback records the claim once the gift is taken; both pass the turn on.
 */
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
	// A start time of noon on the 1st makes the gift due from noon on the 6th.
	return !player.m_hasClaimedFreeLoginReward && !player.tutManager.m_isTutorial &&
	       player.m_freeLoginRewardStartTime.addDays(daysAway) <= ZevrinTimeWrapper::Now();
}

void remindLater() {
	LocalPushManager::Notification(PushNotifEnum::PlayGameReminder, daysAway * 24 * 60,
	                               ReadXML::getString(ReadXML::Game, "notif_playgamereminder"));
}
} // namespace

void InstantiatorFreeRewardPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorFreeRewardPopup::Show);
	remindLater();
	Player& player = Player::instance();
	// A due start time must stay as it is, since Show checks it again later.
	if (!player.m_hasClaimedFreeLoginReward && !isDue(player))
		player.m_freeLoginRewardStartTime = ZevrinTimeWrapper::Now();
}

// Whoever looks at the open game, or has just done so, isn't away.
void InstantiatorFreeRewardPopup::focusChanged(bool) { remindLater(); }

void InstantiatorFreeRewardPopup::Show() {
	// Without passing the turn on, the popups behind this one would wait.
	if (!isDue(Player::instance())) return m_popupFlowManager->NextPopup(false);
	m_prefab->Show({this, &InstantiatorFreeRewardPopup::HidePopupCallback});
}

void InstantiatorFreeRewardPopup::HidePopupCallback() {
	// Set before saving, so that the gift and its claim are saved together.
	Player::instance().m_hasClaimedFreeLoginReward = true;
	remindLater();
	Player::Save(false);
	popupPurchaseCompleteDefault->Show();
	m_popupFlowManager->NextPopupInHall();
}
