/*
 * Shows one of three panels, by whether the player has a level and whether the free tickets can
 * still be claimed. Claiming them redeems the shop item and draws the menu again, which changes
 * the panel.
 */
#include "shop/vip/screens/VIP_TicketMenu.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "shop/vip/VIP_Settings.h"

LISTED(VIP_TicketMenu)

void VIP_TicketMenu::Show() {
	Menu::Show();
	const VIP& vip = Player::instance().vipManager;
	m_reachVIPMenu->setActive(!vip.hasVIPLevel());
	m_claimFreeTicketsMenu->setActive(vip.canClaimFreeTickets());
	m_shopItemMenu->setActive(vip.hasVIPLevel() && !vip.canClaimFreeTickets());
	if (vip.hasVIPLevel()) return;
	// A first level of 20 tokens with 5 in hand leaves 15 missing.
	const int missing = VIP_Settings::instance().getNextLevel()->tokensNeeded - vip.tokens();
	m_reachVIPtext->setText(filled(ReadXML::getString(ReadXML::Game, "menu_vip_pointsNeeded"), missing));
}

void VIP_TicketMenu::FreeTicketButton() {
	if (!Player::instance().vipManager.canClaimFreeTickets()) return;
	TheRedeemer::Redeem(VIP_Settings::instance().m_freeTicketShopItemID);
	Show();
}
