/*
 * Switches a badge on or off by whether the free tickets can be claimed, and asks again whenever
 * the screen stack changes or a VIP level is reached.
 */
#include "shop/vip/screens/InstantiatorVIP_Popup.h"

#include "core/Player.h"
#include "frame/screens/ScreenStack.h"

LISTED(InstantiatorVIP_Popup)

void InstantiatorVIP_Popup::created() {
	Player::bind(this, &InstantiatorVIP_Popup::bindToPlayer);
	ScreenStack::instance().OnChanged.add(this, &InstantiatorVIP_Popup::showMark);
}

void InstantiatorVIP_Popup::bindToPlayer() {
	Player::instance().vipManager.OnLevelUp.add(this, &InstantiatorVIP_Popup::showMark);
	showMark();
}

void InstantiatorVIP_Popup::showMark() {
	m_buttonNotif->setActive(Player::instance().vipManager.canClaimFreeTickets());
}
