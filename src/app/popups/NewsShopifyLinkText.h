#pragma once

#include "frame/widgets/TextOpenLink.h"

// The links in the news: web pages, and the shop, which waits behind the window.
class NewsShopifyLinkText : public TextOpenLink {
	void OpenLink(const std::string& link) override;

	FIELDS(NewsShopifyLinkText)
};
