#pragma once

#include "engine/scene/Object.h"

// A page that is shown and hidden as a whole, mostly by its tab.
class Menu : public Component {
public:
	virtual void Show() { page()->setActive(true); }
	// Also called on a page that wasn't shown.
	virtual void Hide() { page()->setActive(false); }

protected:
	Ref<Object> page() const { return m_parent ? m_parent : object(); }

private:
	Ref<Object> m_parent; // what is switched on and off; unless set, the menu's own object

	FIELDS(Menu, m_parent)
	OPERATIONS(Menu, Show, Hide)
};
