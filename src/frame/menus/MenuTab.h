#pragma once

#include "engine/interface/Image.h"

class Menu;

// One of the tabs of the MenuTabManager above it, and the page that it leads to.
class MenuTab : public Component {
public:
	void Click();
	bool isOpen() const { return m_isOpen; }

private:
	friend class MenuTabManager;
	void SelectTab(bool select);

	Ref<Menu> m_page; // may be unset
	Ref<Image> m_image;
	Ref<Sprite> m_normSprite, m_selectedSprite;

	bool m_isOpen = false;

	FIELDS(MenuTab, m_page, m_image, m_normSprite, m_selectedSprite)
	OPERATIONS(MenuTab, Click)
};
