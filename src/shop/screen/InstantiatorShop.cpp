/*
 * Adapts the main shop's window to the calls that the manager of the shops makes, turning a tab's
 * name into its type.
 */
#include "shop/screen/InstantiatorShop.h"

#include "core/Player.h"

LISTED(InstantiatorShop)

bool InstantiatorShop::Show(const std::string& tab) {
	// Asked before the window is first used, so that shopClosed is added once and not again at
	// each Show.
	if (!m_prefab.ifMade()) m_prefab->OnClosed.add(this, &InstantiatorShop::shopClosed);
	m_prefab->Show(tab.empty() ? TabType::Gems : enumValue<TabType>(tab).value());
	return PopupInstantiator::Show(tab);
}

void InstantiatorShop::Hide(bool showingOther) {
	if (isShowing()) m_prefab->Hide();
	PopupInstantiator::Hide(showingOther);
}

bool InstantiatorShop::ShowNotification() {
	NotificationManager& news = Player::instance().notifManager;
	return !news.getBoxes().empty() || !news.getUpgrades().empty();
}
