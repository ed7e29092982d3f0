/*
 * Opens the window and passes the look's id on to the display case in it.
 */
#include "shop/purchase/PopupPurchaseCompleteCatOutfit.h"

#include "shop/previews/HeroCatOutfitDisplayCase.h"

LISTED(PopupPurchaseCompleteCatOutfit)

void PopupPurchaseCompleteCatOutfit::Show(const std::string& newCatOutfit) {
	Window::Show();
	m_catHolder->Show(newCatOutfit);
}
