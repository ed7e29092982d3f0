/*
 * Steers which of the hall's shops is shown. Requests by name, by tab, by arrow or from another
 * scene end in showAt, which hides the other shops and shows the wanted one. If that one refuses,
 * showAt and ArrowButton call each other until a shop opens.
 */
#include "shop/screen/ShopManager.h"

#include "core/scenes/SceneMessenger.h"
#include "engine/interface/Interface.h"
#include "rewards/CurrencyDisplay.h"
#include "shop/screen/InstantiatorShop.h"

#include <algorithm>
#include <utility>

LISTED(ShopManager)

void ShopManager::created() {
	instance = this;
	CurrencyDisplay::OnShopWanted.add(this, &ShopManager::showWanted);
}

void ShopManager::started() {
	SceneMessenger& messenger = SceneMessenger::instance();
	// Taking the wish out of the messenger leaves None behind, so the next start doesn't open the
	// shop again.
	const TabType tab = std::exchange(messenger.m_tabToShow, TabType::None);
	if (tab == TabType::None) return;
	// The flag goes back to true, so that a later wish doesn't repeat the message about missing
	// resources.
	showWanted(tab, std::exchange(messenger.m_hasResources, true));
}

void ShopManager::showWanted(TabType tab, bool hasResources) {
	ShowNormalShop(tab);
	if (!hasResources) GetNormalShop()->ShowResourceMessage(tab);
}

void ShopManager::ShowShopWithStringTab(ShopType shopType, const std::string& tab) { showAt(indexOf(shopType), tab); }

void ShopManager::showAt(int index, const std::string& tab) {
	const Interface::Answer answer; // though what was pressed goes with the shop before
	const Ref<PopupInstantiator> wanted = m_shops.at(index).shopInstantiator;
	// Set before the shop is tried, because ArrowButton counts from here. If shop 1 of 4 refuses
	// after a step forward, the next try is shop 2; after a step back it is shop 0.
	m_index = index;
	for (const ShopInstantiator& shop : m_shops) {
		if (shop.shopInstantiator != wanted) shop.shopInstantiator->Hide(true);
	}
	// The main shop never refuses, so the walk ends there at the latest.
	if (!wanted->Show(tab)) ArrowButton(m_wasIncreased);
}

void ShopManager::ShowFromString(const std::string& shopType) {
	ShowShopWithStringTab(enumValue<ShopType>(shopType).value(), "");
}

Ref<InstantiatorShop> ShopManager::GetNormalShop() const {
	return m_shops.at(indexOf(ShopType::Shop)).shopInstantiator.as<InstantiatorShop>();
}

void ShopManager::ArrowButton(bool add) {
	m_wasIncreased = add;
	showAt(indexAfter(add ? 1 : -1), "");
}

bool ShopManager::hasNewsTowards(bool add) const {
	// Half the circle is enough for a shortest way. With 4 shops it looks 1 and 2 steps ahead, so
	// the shop opposite marks both arrows; with 3 it looks 1 step ahead.
	for (int steps = 1; steps <= std::ssize(m_shops) / 2; ++steps) {
		if (m_shops[indexAfter(add ? steps : -steps)].shopInstantiator->ShowNotification()) return true;
	}
	return false;
}

void ShopManager::Leave() { m_shops.at(m_index).shopInstantiator->Hide(false); }

int ShopManager::indexOf(ShopType shopType) const {
	return static_cast<int>(std::ranges::find(m_shops, shopType, &ShopInstantiator::shopType) - m_shops.begin());
}

int ShopManager::indexAfter(int steps) const {
	const int count = static_cast<int>(m_shops.size());
	// Adding count keeps the sum from going negative: from shop 0 of 4, one step back gives (0 + 4
	// - 1) % 4 = 3.
	return (m_index + count + steps) % count;
}
