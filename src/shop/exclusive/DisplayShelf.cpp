/*
 * Draws one tile for each item in m_items, which comes either from the ids in m_shopItemIDs or
 * from show(). Screen changes and the end of the purchaser's initialization draw the same list
 * again, so the tiles keep up while the shelf is shown.
 */
#include "shop/exclusive/DisplayShelf.h"

#include "frame/screens/ScreenStack.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "shop/screen/DisplayCase.h"

LISTED(DisplayShelf)

void DisplayShelf::created() {
	// Items that show() brought in before creation stay; the ids fill only an empty list.
	if (m_items.empty()) m_items = ShopDatabase::LoadItemsByName(m_shopItemIDs);
}

void DisplayShelf::enabled() {
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &DisplayShelf::refresh);
	WhileShown::listen(object(), Purchaser::OnInitializeComplete, this, &DisplayShelf::refresh);
	refresh();
}

void DisplayShelf::show(std::vector<Ref<ShopItem>> items) {
	m_items = std::move(items);
	refresh();
}

void DisplayShelf::refresh() {
	find<RowList>()->show<DisplayCase>(m_items, &DisplayCase::SetShopItem, {this, &DisplayShelf::OnDisplayCaseClicked});
}

void DisplayShelf::OnDisplayCaseClicked(Ref<ShopItem> item) { lazy<PopupDisplayCase>()->Show(item); }
