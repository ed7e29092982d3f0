/*
 * Takes a turn in the popup flow: if the box is already claimed it passes on with NextPopup,
 * otherwise it opens the popup. The main screen's button tests the same flag, and the tutorial as
 * well.
 */
#include "shop/ads/buttons/InstantiatorAdBox.h"

#include "core/Player.h"
#include "frame/popups/PopupFlowManager.h"
#include "shop/ads/buttons/AdCatBoxPopup.h"

LISTED(InstantiatorAdBox)
LISTED(AdBoxButton)

void InstantiatorAdBox::created() { m_popupFlowManager->AddListener(this, &InstantiatorAdBox::ShowInFlow); }

void InstantiatorAdBox::ShowInFlow() {
	if (Player::instance().hasClaimedAdBox) return m_popupFlowManager->NextPopup(false);
	lazy<AdCatBoxPopup>()->Show();
}

bool AdBoxButton::isOffered() const {
	const Player& player = Player::instance();
	return !player.tutManager.m_isTutorial && !player.hasClaimedAdBox;
}
