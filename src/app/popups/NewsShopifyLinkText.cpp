/*
 * Looks for the NewsPopup above its own object, so this text must lie inside that window.
 */
#include "app/popups/NewsShopifyLinkText.h"

#include "app/popups/NewsPopup.h"

LISTED(NewsShopifyLinkText)

void NewsShopifyLinkText::OpenLink(const std::string& link) {
	link == "store" ? object()->findAbove<NewsPopup>()->Hide() : TextOpenLink::OpenLink(link);
}
