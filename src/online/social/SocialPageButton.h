#pragma once

#include "engine/scene/Object.h"

// Leads to the web page that its object is named after, and shows the gems that a first visit brings.
class SocialPageButton : public Component {
public:
	void Open();

private:
	void created() override;
	void showGems();

	Ref<Object> m_gems;

	FIELDS(SocialPageButton, m_gems)
	OPERATIONS(SocialPageButton, Open)
};
