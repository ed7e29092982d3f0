/*
 * Keeps the window in step with the player's VIP state. Show draws it once and then listens for
 * timer ticks, level-ups and changes of the screen stack. UpdateUI redraws the progress, the
 * tooltip, the time left and the chosen page, and the other handlers go through it, except for the
 * tick, which only switches between the two time displays.
 */
#include "shop/vip/screens/VIP_Popup.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Interface.h"
#include "frame/bars/ProgressBar.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/TooltipTrigger.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/CurrencyDisplay.h"
#include "shop/vip/VIP_Settings.h"
#include "shop/vip/screens/VIP_BenefitMenu.h"
#include "shop/vip/screens/VIP_TicketMenu.h"

#include <ranges>

LISTED(VIP_Popup)

void VIP_Popup::Show() {
	Window::Show();
	levelReached();
	m_timeLeftActive->follow([] { return Player::instance().vipManager.vipStatusTimeLeft(); });
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &VIP_Popup::timerTick);
	WhileShown::listen(object(), Player::instance().vipManager.OnLevelUp, this, &VIP_Popup::celebrateLevel);
	// What is bought from here comes in a window of its own.
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &VIP_Popup::UpdateUI);
}

void VIP_Popup::ToggleMenu() {
	// The second click of a double click would turn the page straight back.
	if (Interface::isDoubleClick()) return;
	m_currentMenu = m_currentMenu == VIP_MenuType::Benefit ? VIP_MenuType::Ticket : VIP_MenuType::Benefit;
	UpdateUI();
}

void VIP_Popup::GoToGemShop() {
	Hide();
	CurrencyDisplay::GoToShop(TabType::Gems);
}

void VIP_Popup::levelReached() {
	// Only opening the window and a level-up return to the player's own level. UpdateUI by itself
	// leaves the page at the level that the player has leafed to.
	m_benefitMenu->SetCurrentLevel();
	UpdateUI();
}

void VIP_Popup::celebrateLevel() {
	// Comes first, so that the page already shows the new level when the cheer plays. On the
	// ticket page only the sound is heard.
	levelReached();
	if (m_currentMenu == VIP_MenuType::Benefit) m_levelCheer->setTrigger("Reached");
	SoundManager::instance().Play(m_levelSound);
}

void VIP_Popup::UpdateUI() {
	UpdateLevelProgressBar();
	updateTotalPointsTooltip();
	timerTick();
	const bool showsBenefits = m_currentMenu == VIP_MenuType::Benefit;
	// The button leads to the tickets, so its badge is pointless once they are shown.
	m_toggleMenuNotif->setActive(showsBenefits && Player::instance().vipManager.canClaimFreeTickets());
	m_toggleMenuText->setText(
	    ReadXML::getString(ReadXML::Game, showsBenefits ? "menu_vip_tickets" : "menu_vip_benefits"));
	showsBenefits ? m_benefitMenu->Show() : m_benefitMenu->Hide();
	showsBenefits ? m_ticketMenu->Hide() : m_ticketMenu->Show();
}

void VIP_Popup::UpdateLevelProgressBar() {
	const VIP& vip = Player::instance().vipManager;
	m_vipLevelShield->setSprite(VIP_Settings::instance().getCurrentLevel().levelShield);
	m_vipLevelShieldText->setText(joined(vip.level()));

	const VIP_Level* next = VIP_Settings::instance().getNextLevel();
	m_nextVipLevelShield->object()->setActive(next != nullptr);
	if (!next)
		return m_vipLevelProgressBar->UpdateBar(1, ReadXML::getString(ReadXML::Game, "menu_questboard_preferred_max"));
	m_nextVipLevelShield->setSprite(next->levelShield);
	m_nextVipLevelShieldText->setText(joined(vip.level() + 1));
	// With 30 tokens of 120 needed the bar stands at 0.25.
	m_vipLevelProgressBar->UpdateBar(
	    static_cast<float>(vip.tokens()) / static_cast<float>(next->tokensNeeded),
	    joined(ZevUtil::displayNumber(vip.tokens()), "/", ZevUtil::displayNumber(next->tokensNeeded)));
}

void VIP_Popup::updateTotalPointsTooltip() {
	const VIP& vip = Player::instance().vipManager;
	// Tokens count from the last level reached, so the price of each level reached is added back.
	// With levels of 20 and 50 tokens, a player at level 2 with 10 more has 80 in total.
	int total = vip.tokens();
	for (const VIP_Level& reached : VIP_Settings::instance().levels | std::views::take(vip.level()))
		total += reached.tokensNeeded;
	m_totalPointTooltipTrigger->triggerString =
	    filled(ReadXML::getString(ReadXML::Game, "tooltip_total"), ZevUtil::displayNumber(total));
}

void VIP_Popup::timerTick() {
	const bool isActive = Player::instance().vipManager.vipStatusTimeLeft() > TimeSpan();
	m_timeLeftInactive->setActive(!isActive);
	m_timeLeftActive->object()->setActive(isActive);
}
