/*
 * Shows the player's avatar wearing the offered part and sells it through the shop item that has
 * the same id as the offer.
 */
#include "events/butterfly/ButterflyPlayerItemPopup.h"

#include "avatar/PlayerCatPartDisplayCase.h"
#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "services/AnalyticsManager.h"
#include "shop/ShopDatabase.h"

LISTED(ButterflyPlayerItemPopup)

Ref<ShopItem> ButterflyPlayerItemPopup::present() {
	const PlayerCatPart& part = *m_offer.part();
	m_nameText->setText(
	    filled(ReadXML::getString(ReadXML::Game, "menu_butterfly_buyPart"), ReadXML::getString(part.name)));
	m_playerCat->SetRaritySprite(part.rarity);
	// The saved look comes first and the offered part goes over it; the other way round the saved
	// look could cover what is for sale.
	m_playerCat->m_playerCat->setSavedCat();
	m_playerCat->m_playerCat->setPart(part.stringID, m_offer.partType());
	// The price is that of this shop item; the offer's uniquePrice plays no role here.
	return ShopDatabase::GetItemByID(m_offer.m_catTypeId);
}

void ButterflyPlayerItemPopup::bought() {
	AnalyticsManager::LogFirebaseEvent("butterfly_item", {{"item", m_offer.m_catTypeId}});
	// The part is reported under its own stringID, which is a different field from the offer's
	// shop id.
	Player::instance().notifManager.setUnlockedPart(m_offer.part()->stringID, m_offer.partType());
}
