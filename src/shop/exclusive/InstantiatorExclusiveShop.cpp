/*
 * Makes the shop on first use, opens it on the tab that is asked for, and passes its closing on to
 * the base class.
 */
#include "shop/exclusive/InstantiatorExclusiveShop.h"

#include "shop/outfits/OutfitBoxMenu.h"

LISTED(InstantiatorExclusiveShop)

bool InstantiatorExclusiveShop::Show(const std::string& tab) {
	// Tested before the first use of m_prefab makes the shop, so that shopClosed is added only
	// once.
	if (!m_prefab.ifMade()) m_prefab->OnClosed.add(this, &InstantiatorExclusiveShop::shopClosed);
	m_prefab->Show(tab.empty());
	if (!tab.empty()) m_prefab->ShowTabFromEnum(enumValue<ExclusiveShop::ExclusiveTab>(tab).value());
	return PopupInstantiator::Show(tab);
}

void InstantiatorExclusiveShop::Hide(bool showingOther) {
	if (isShowing()) m_prefab->Hide();
	PopupInstantiator::Hide(showingOther);
}

bool InstantiatorExclusiveShop::ShowNotification() { return OutfitBoxMenu::hasShardToSpend(); }
