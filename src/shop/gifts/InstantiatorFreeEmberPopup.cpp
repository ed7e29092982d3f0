/*
 * Takes its turn in the popup flow and shows the gift, or passes the turn on if it was claimed.
 */
#include "shop/gifts/InstantiatorFreeEmberPopup.h"

#include "core/Player.h"
#include "frame/popups/PopupFlowManager.h"

LISTED(InstantiatorFreeEmberPopup)

void InstantiatorFreeEmberPopup::created() {
	m_popupFlowManager->AddListener(this, &InstantiatorFreeEmberPopup::ShowInPopupFlow);
}

void InstantiatorFreeEmberPopup::ShowInPopupFlow() {
	constexpr int lastLevel = 4;
	const Player& player = Player::instance();
	// Level 4 still gets the gift, level 5 doesn't.
	const bool isTooLate = player.hasClaimedFreeEmbers || player.garrison.Level() > lastLevel;
	if (isTooLate) return m_popupFlowManager->NextPopup(false);
	m_prefab->Show();
}
