#pragma once

#include "engine/interface/Image.h"

class Menu;

// One of the tabs of the MenuTabManager above it, and the page that it leads to.
class MenuTab : public Component {
public:
	void Click();

private:
	friend class MenuTabManager;
	void SelectTab(bool select);

	Ref<Menu> m_page; // may be unset
	Ref<Image> m_image;
	Ref<Sprite> m_normSprite, m_selectedSprite;

	FIELDS(MenuTab, m_page, m_image, m_normSprite, m_selectedSprite)
	OPERATIONS(MenuTab, Click)
};
