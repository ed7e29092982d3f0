#include "app/popups/NewsShopifyLinkText.h"

#include "app/popups/NewsPopup.h"
#include "rewards/CurrencyDisplay.h"

LISTED(NewsShopifyLinkText)

void NewsShopifyLinkText::OpenLink(const std::string& link) {
	if (link != "store") return TextOpenLink::OpenLink(link);
	object()->findAbove<NewsPopup>()->Hide();
	CurrencyDisplay::GoToShop(TabType::Cats);
}
