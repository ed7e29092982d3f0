#include "frame/menus/MenuTab.h"

LISTED(MenuTab)

void MenuTab::SelectTab(bool select) { m_image->setSprite(select ? m_selectedSprite : m_normSprite); }
