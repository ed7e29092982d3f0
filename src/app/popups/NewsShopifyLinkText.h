#pragma once

#include "frame/widgets/TextOpenLink.h"

// The links in the news: web pages, and the shop with the season's guests, which takes the window's place.
class NewsShopifyLinkText : public TextOpenLink {
	void OpenLink(const std::string& link) override;

	FIELDS(NewsShopifyLinkText)
};
