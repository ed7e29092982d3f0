#pragma once

#include "engine/interface/Image.h"

// The tab of a page.
class MenuTab : public Component {
public:
	void SelectTab(bool select);

private:
	Ref<Image> m_image;
	Ref<Sprite> m_normSprite, m_selectedSprite;

	FIELDS(MenuTab, m_image, m_normSprite, m_selectedSprite)
	OPERATIONS(MenuTab, SelectTab)
};
