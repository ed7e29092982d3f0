/*
 * Loads the stars' items on each opening and sorts them again when the screen stack changes, so a
 * star collected meanwhile moves back without a reload.
 */
#include "shop/celebrity/CelebrityShopTab.h"

#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/WhileShown.h"
#include "shop/ShopDatabase.h"
#include "shop/celebrity/CelebrityVisitorSettings.h"
#include "shop/exclusive/DisplayShelf.h"

#include <algorithm>

LISTED(CelebrityShopTab)

void CelebrityShopTab::Show() {
	Menu::Show();
	allShopItems = ShopDatabase::LoadItemsByName(CelebrityVisitorSettings::instance().catIDs);
	ReorderShopItems();
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &CelebrityShopTab::ReorderShopItems);
}

void CelebrityShopTab::ReorderShopItems() {
	// Keeps the order within both groups. It starts from the list as last sorted, so a newly
	// collected star lands ahead of those collected before.
	std::ranges::stable_partition(
	    allShopItems, [](const Ref<ShopItem>& star) { return !Player::instance().cats.isCatCollected(star->catID); });
	displayGrid->show(allShopItems);
}
