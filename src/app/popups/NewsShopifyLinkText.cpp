#include "app/popups/NewsShopifyLinkText.h"

#include "app/popups/NewsPopup.h"
#include "events/ZevrinEventManager.h"
#include "rewards/CurrencyDisplay.h"
#include "shop/screen/ShopManager.h"

LISTED(NewsShopifyLinkText)

void NewsShopifyLinkText::OpenLink(const std::string& link) {
	if (link != "store") return TextOpenLink::OpenLink(link);
	object()->findAbove<NewsPopup>()->Hide();
	if (!ZevrinEventManager::isAnyEventLive()) return CurrencyDisplay::GoToShop(TabType::Cats);
	ShopManager::instance->ShowShopWithStringTab(ShopManager::ShopType::EventShop, "PremiumCats");
}
