#pragma once

#include "frame/widgets/TextOpenLink.h"

// The links in the news: web pages, and "store", which closes the news.
class NewsShopifyLinkText : public TextOpenLink {
	void OpenLink(const std::string& link) override;

	FIELDS(NewsShopifyLinkText)
};
