#pragma once

#include "engine/scene/Component.h"

// Lets a button open a web page.
class OpenWebsiteLink : public Component {
public:
	void OpenLink();

private:
	std::string link;

	FIELDS(OpenWebsiteLink, link)
	OPERATIONS(OpenWebsiteLink, OpenLink)
};
