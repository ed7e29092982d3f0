/*
 * Opens the panel on a tab and keeps what surrounds the tabs in step with the one in view. Every
 * tab change comes back through tabShown(), which sets the purse, while markShards() runs on
 * opening and on each screen change after that.
 */
#include "shop/exclusive/ExclusiveShop.h"

#include "frame/menus/MenuTab.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/WhileShown.h"
#include "shop/celebrity/CelebrityVisitorSettings.h"
#include "shop/outfits/OutfitBoxMenu.h"
#include "shop/screen/ShopManager.h"

LISTED(ExclusiveShop)

void ExclusiveShop::created() { m_tabs->OnTabShown.add(this, &ExclusiveShop::tabShown); }

// With false no tab is chosen here, so the caller follows up with ShowTabFromEnum().
void ExclusiveShop::Show(bool showTab) {
	MenuPanel::Show(false);
	m_ofBoxMenu->SetupListeners();
	if (showTab) m_tabs->ShowTab(0);
	m_celebTab->object()->setActive(!CelebrityVisitorSettings::instance().catIDs.empty());
	markShards();
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &ExclusiveShop::markShards);
}

void ExclusiveShop::ShowTabFromEnum(ExclusiveTab tabType) {
	const Ref<MenuTab> tab = tabOf(tabType);
	// NONE and ChallengeTab have no case in tabOf(), so they come back empty and hide all tabs.
	tab ? m_tabs->ShowTab(m_tabs->indexOf(tab)) : m_tabs->HideAll();
}

void ExclusiveShop::Leave() { ShopManager::instance->Leave(); }

Ref<MenuTab> ExclusiveShop::tabOf(ExclusiveTab tabType) const {
	switch (tabType) {
	case ExclusiveTab::OutfitBoxTab:
		return m_ofBoxTab;
	case ExclusiveTab::SubscriptionTab:
		return m_subscriptionsTab;
	case ExclusiveTab::ArtifactTab:
		return m_butterflyTab;
	case ExclusiveTab::LimitedPacksTab:
		return m_limitedPacksTab;
	default:
		return {};
	}
}

void ExclusiveShop::tabShown(int tab) {
	m_purse->setActive(tab != m_tabs->indexOf(m_butterflyTab)); // the only one that takes no pocket money
}

void ExclusiveShop::markShards() { m_outfitboxNotif->setActive(OutfitBoxMenu::hasShardToSpend()); }
