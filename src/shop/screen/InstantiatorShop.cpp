#include "shop/screen/InstantiatorShop.h"

#include "shop/ShopNews.h"

LISTED(InstantiatorShop)

bool InstantiatorShop::Show(const std::string& tab) {
	if (!m_prefab.ifMade()) m_prefab->OnClosed.add(this, &InstantiatorShop::shopClosed);
	m_prefab->Show(tab.empty() ? TabType::Gems : enumValue<TabType>(tab).value());
	return PopupInstantiator::Show(tab);
}

void InstantiatorShop::Hide(bool showingOther) {
	if (isShowing()) m_prefab->Hide();
	PopupInstantiator::Hide(showingOther);
}

bool InstantiatorShop::ShowNotification() { return ShopNews::isOn(TabType::Cats) || ShopNews::isOn(TabType::Upgrade); }
