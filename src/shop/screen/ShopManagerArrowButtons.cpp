/*
 * Shows the arrows between shops where there is somewhere to go, and keeps their marks up to date
 * while they are enabled.
 */
#include "shop/screen/ShopManagerArrowButtons.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "frame/widgets/WhileShown.h"
#include "shop/screen/ShopManager.h"

LISTED(ShopManagerArrowButtons)

void ShopManagerArrowButtons::ArrowButton(bool add) { ShopManager::instance->ArrowButton(add); }

void ShopManagerArrowButtons::enabled() {
	// The manager is tested before its shops are counted, as there is none outside the hall.
	const bool hasOthers = !Player::instance().tutManager.m_isTutorial && ShopManager::instance &&
	                       ShopManager::instance->m_shops.size() > 1;
	m_leftArrowButton->setActive(hasOthers);
	m_rightArrowButton->setActive(hasOthers);
	if (!hasOthers) return;
	// Reached only when a manager exists, which UpdateNotif relies on. The marks follow the timer
	// because a shop's news can change while the screen stays open.
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &ShopManagerArrowButtons::UpdateNotif);
	UpdateNotif();
}

void ShopManagerArrowButtons::UpdateNotif() {
	m_leftArrowNotif->setActive(ShopManager::instance->hasNewsTowards(false));
	m_rightArrowNotif->setActive(ShopManager::instance->hasNewsTowards(true));
}
