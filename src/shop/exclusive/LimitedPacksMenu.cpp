/*
 * Shows a card for each of the named packs and sends a tap through two checks before the purchase.
 * The cards are loaded and drawn again on screen changes and once the purchaser is initialized.
 */
#include "shop/exclusive/LimitedPacksMenu.h"

#include "core/texts/ReadXML.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/exclusive/GeneralPack.h"

LISTED(LimitedPacksMenu)

void LimitedPacksMenu::Show() {
	Menu::Show();
	showPacks();
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &LimitedPacksMenu::showPacks);
	WhileShown::listen(page(), Purchaser::OnInitializeComplete, this, &LimitedPacksMenu::showPacks);
}

void LimitedPacksMenu::showPacks() {
	m_packs->show<GeneralPack>(ShopDatabase::LoadItemsByName(m_skus), &GeneralPack::show,
	                           {this, &LimitedPacksMenu::BuyButton});
}

void LimitedPacksMenu::BuyButton(Ref<ShopItem> pack) {
	// A bought pack is turned down first, so nobody is asked to make room for something they can't
	// buy again.
	if (pack->isBought()) return m_tooltip->showError(ReadXML::getString(ReadXML::Game, "error_alreadyPurchased"));
	if (pack->lacksRoom()) return BuyIceboxLimitPopup::ShowAtPurchase();
	pack->Buy();
}
