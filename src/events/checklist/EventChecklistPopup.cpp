/*
 * Sets the screen up from the live event, then watches that event with every timer tick. While it
 * lasts, a tick only renews the tabs' marks; once it is over, all screens close and a tooltip says
 * why.
 */
#include "events/checklist/EventChecklistPopup.h"

#include "core/ExternalTimer.h"
#include "core/texts/ReadXML.h"
#include "events/checklist/EventBadges.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "events/pass/PassTrack.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/WhileShown.h"
#include "shop/screen/ShopManager.h"

LISTED(EventChecklistPopup)

void EventChecklistPopup::Show(bool showTab) {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return;
	MenuPanel::Show(false);
	// Kept so that the ticks ask about the event this screen was opened for, even when another has
	// become the current one.
	m_eventName = event->name();
	m_title->setText(ReadXML::getString(event->m_bannerText));
	m_banner->setSprite(event->m_newsBanner);
	m_boostTabIcon->setSprite(EventCatBuff::materialIcon());
	m_timeLeft->countTo(event->m_endTime());
	m_passTab->setActive(SpecialMissionSettings::instance().currentGroup());
	// The page is chosen by the enum's value, so its order has to match that of the tabs.
	if (showTab) m_tabs->ShowTab(static_cast<int>(EventChecklistMenuType::EventBadgePopup));
	markTabs();
	// Listens only while the screen is shown, so a closed screen doesn't go on closing others.
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &EventChecklistPopup::timerTick);
}

// The premium pass may be on offer in front of it, and would buy nothing any more.
void EventChecklistPopup::timerTick() {
	if (ZevrinEventManager::isEventLive(m_eventName)) return markTabs();
	ScreenStack::instance().closeAll();
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_eventshop_over"));
}

void EventChecklistPopup::markTabs() {
	// Claims and progress change while the screen is open, so both are asked anew each time.
	m_badgeNotif->setActive(EventBadges(m_eventName).canClaim());
	m_passNotif->setActive(PassTrack().isStepComplete());
}

void EventChecklistPopup::GoToEventShop() {
	ScreenStack::instance().closeAll();
	ShopManager::instance->ShowShopWithStringTab(ShopManager::ShopType::EventShop, "PremiumCats");
}
